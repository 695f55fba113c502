using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>The card of an unlocked place.</summary>
sealed class RewardLocationUI : ScrollGridObject
{
    readonly Box m_locationName = Ui.Label("");

    public static Box Build()
    {
        var card = new RewardLocationUI();
        return UnlockCard.Build(card, "map", card.m_locationName);
    }

    /// <summary>Does nothing when the place doesn't exist.</summary>
    public void Init(string locationID)
    {
        if (BalancingManager.Get<LocationDefTable>().Get(locationID) is not { } location) return;
        string name = LocalisationManager.Instance.Translate(location.LocalisationKey);
        m_locationName.Get<ASmartText>()!.Text = Words.Of("map.location.name.inline_icon", name);
    }
}
