using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>Describes the effect of a charm with the numbers for the player's current level.</summary>
sealed class GachaModifierDescUI(ASmartText text) : Component, IInformationView<GachaModifier>
{
    public void Show(GachaModifier modifier)
    {
        switch (modifier.ModifierType)
        {
            case GachaModifierType.ExtraHorsePullCount:
                text.Text = Words.Of("gacha_modifier.desc.extra_horse_pull", (int)MathF.Round(modifier.Data01)).ToString();
                break;
            case GachaModifierType.WeightProportionAdded: text.Text = Changes(modifier); break;
            case GachaModifierType.PullFromGreyPercentage:
                text.Text = Words.Of("gacha_modifier.desc.pull_from_grey_percentage").ToString();
                break;
            case GachaModifierType.PullFromBlonde: text.Text = Words.Of("gacha_modifier.desc.pull_from_blonde").ToString(); break;
            default: Log.Error(LogID.INVENTORY, "Unhandle GachaModifier type description: {0}", modifier.ModifierType); break;
        }
    }

    static string Changes(GachaModifier modifier)
    {
        if (HorseGachaManager.Instance.GetModifierEffects(modifier) is not { } effects) return "";
        return string.Join("\n\n", effects.AffectedElementIDs.Select((id, i) =>
        {
            var (with, without) = (effects.WithChances[i], effects.WithoutChances[i]);
            string key = with > without ? "gacha_modifier.increase_element_chance" : "gacha_modifier.decrease_element_chance";
            return Words.Of(key, Words.Of($"gacha_modifier.affected_desc.{id}"), Utils.GetGachaOddPercentageString(without),
                Utils.GetGachaOddPercentageString(with)).ToString();
        }));
    }
}
