using System.Globalization;
using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Passes a player level to all views below it.</summary>
sealed class PlayerLevelComposite : AInformationComposite<PlayerLevelDef>;

/// <summary>Passes a closet level to all views below it.</summary>
sealed class ClosetLevelComposite : AInformationComposite<ClosetLevelDef>;

/// <summary>Shows the number of a level.</summary>
abstract class ALevelLevelUI<TDef>(ASmartText text) : Component, IInformationView<TDef> where TDef : ILevelDef
{
    public void Show(TDef level) => text.Text = level.Level.ToString(CultureInfo.InvariantCulture);
}

sealed class PlayerLevelLevelUI(ASmartText text) : ALevelLevelUI<PlayerLevelDef>(text);
sealed class ClosetLevelLevelUI(ASmartText text) : ALevelLevelUI<ClosetLevelDef>(text);

/// <summary>Shows the title of a level.</summary>
sealed class PlayerLevelLevelTitleUI(LocaliseSmartText text) : Component, IInformationView<PlayerLevelDef>
{
    public void Show(PlayerLevelDef level) => text.Key = $"ranchlevel.post.title_{level.Level:00}";
}

/// <summary>Shows the text of a level.</summary>
sealed class PlayerLevelLevelDescUI(LocaliseSmartText text) : Component, IInformationView<PlayerLevelDef>
{
    public void Show(PlayerLevelDef level) => text.Key = $"ranchlevel.post.desc_{level.Level:00}";
}

/// <summary>Shows the player's title for a closet level.</summary>
sealed class ClosetLevelStatusUI(LocaliseSmartText statusText) : Component, IInformationView<ClosetLevelDef>
{
    public void Show(ClosetLevelDef level) => statusText.Key = level.StatusID;
}

/// <summary>Shows the total XP that a level requires.</summary>
abstract class ALevelXPRequiredUI<TDef>(LevelConnector connector) : Component, IInformationView<TDef> where TDef : ILevelDef
{
    protected abstract int XPNeeded(int level);

    public void Show(TDef level)
    {
        int needed = XPNeeded(level.Level);
        connector.XPIcon.Active = needed > 0;
        connector.XPNeeded.Text = needed > 0 ? Utils.GetNumberString(needed)
            : LocalisationManager.Instance.Translate("ranchlevel.progress_start");
    }
}

sealed class PlayerLevelXPRequiredUI(LevelConnector connector) : ALevelXPRequiredUI<PlayerLevelDef>(connector)
{
    protected override int XPNeeded(int level) => PlayerXPManager.Instance.GetCumulativeXPNeededForLevel(level);
}

sealed class ClosetLevelXPRequiredUI(LevelConnector connector) : ALevelXPRequiredUI<ClosetLevelDef>(connector)
{
    protected override int XPNeeded(int level) => ClosetXPManager.Instance.GetCumulativeXPNeededForLevel(level);
}
