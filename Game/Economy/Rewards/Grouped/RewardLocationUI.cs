using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>The card of a place whose gate has opened.</summary>
sealed class RewardLocationUI : ScrollGridObject
{
    readonly Box m_locationName = Ui.Label("");

    public static Box Build()
    {
        var card = new RewardLocationUI();
        return UnlockCard.Build(card, "map", card.m_locationName);
    }

    /// <summary>A place that doesn't exist changes nothing.</summary>
    public void Init(string locationID)
    {
        if (BalancingManager.Get<LocationDefTable>().Get(locationID) is not { } location) return;
        string name = LocalisationManager.Instance.Translate(location.LocalisationKey);
        m_locationName.Get<ASmartText>()!.Text = Words.Of("map.location.name.inline_icon", name);
    }
}
