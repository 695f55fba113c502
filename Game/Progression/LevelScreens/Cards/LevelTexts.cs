using System.Globalization;
using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>The root of all that shows a level of the player's.</summary>
sealed class PlayerLevelComposite : AInformationComposite<PlayerLevelDef>;

/// <summary>The root of all that shows a level of the wardrobe.</summary>
sealed class ClosetLevelComposite : AInformationComposite<ClosetLevelDef>;

/// <summary>The number of a level.</summary>
abstract class ALevelLevelUI<TDef>(ASmartText text) : Component, IInformationView<TDef> where TDef : ILevelDef
{
    public void Show(TDef level) => text.Text = level.Level.ToString(CultureInfo.InvariantCulture);
}

sealed class PlayerLevelLevelUI(ASmartText text) : ALevelLevelUI<PlayerLevelDef>(text);
sealed class ClosetLevelLevelUI(ASmartText text) : ALevelLevelUI<ClosetLevelDef>(text);

/// <summary>What a level is called.</summary>
sealed class PlayerLevelLevelTitleUI(LocaliseSmartText text) : Component, IInformationView<PlayerLevelDef>
{
    public void Show(PlayerLevelDef level) => text.Key = $"ranchlevel.post.title_{level.Level:00}";
}

/// <summary>What happened on the day that it came.</summary>
sealed class PlayerLevelLevelDescUI(LocaliseSmartText text) : Component, IInformationView<PlayerLevelDef>
{
    public void Show(PlayerLevelDef level) => text.Key = $"ranchlevel.post.desc_{level.Level:00}";
}

/// <summary>The player's title in questions of taste.</summary>
sealed class ClosetLevelStatusUI(LocaliseSmartText statusText) : Component, IInformationView<ClosetLevelDef>
{
    public void Show(ClosetLevelDef level) => statusText.Key = level.StatusID;
}

/// <summary>All XP that a level takes, from the very beginning.</summary>
abstract class ALevelXPRequiredUI<TDef>(LevelWay way) : Component, IInformationView<TDef> where TDef : ILevelDef
{
    protected abstract int XPNeeded(int level);

    public void Show(TDef level)
    {
        int needed = XPNeeded(level.Level);
        way.XPIcon.Active = needed > 0;
        way.XPNeeded.Text = needed > 0 ? Utils.GetNumberString(needed)
            : LocalisationManager.Instance.Translate("ranchlevel.progress_start");
    }
}

sealed class PlayerLevelXPRequiredUI(LevelWay way) : ALevelXPRequiredUI<PlayerLevelDef>(way)
{
    protected override int XPNeeded(int level) => PlayerXPManager.Instance.GetCumulativeXPNeededForLevel(level);
}

sealed class ClosetLevelXPRequiredUI(LevelWay way) : ALevelXPRequiredUI<ClosetLevelDef>(way)
{
    protected override int XPNeeded(int level) => ClosetXPManager.Instance.GetCumulativeXPNeededForLevel(level);
}
