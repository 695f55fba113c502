using Quorvik.Core.Logging;
using Quorvik.Tutorial;

/// <summary>Darkens the screen except for these controls.</summary>
sealed class HxShowDarkenatorAction(DarkenatorMode mode, params HxShowDarkenatorAction.TargetEntry[] targets) : AInstantAction
{
    /// <summary>An index of -1 means that only one target has this tag.</summary>
    public readonly record struct TargetEntry(string Tag, int Index = -1)
    {
        public static implicit operator TargetEntry(string tag) => new(tag);
    }

    public HxShowDarkenatorAction(params TargetEntry[] targets) : this(DarkenatorMode.AlwaysVisible, targets) { }

    protected override void PerformInstant()
    {
        if (targets.Length == 0) return;
        var darkenator = (HxTutorialDarkenator)TutorialViewController.Instance.Darkenator;
        darkenator.Show(mode, targets[0].Tag, targets[0].Index);
        foreach (var (tag, index) in targets.Skip(1)) darkenator.AddTarget(tag, index);
    }
}

/// <summary>Enables or disables scrolling of a list. This game doesn't use it.</summary>
sealed class EnableScrollRectAction(string targetTag, bool enable = false, int targetIndex = -1)
    : ATutorialTargetAction(targetTag, targetIndex)
{
    protected override void PerformInstant()
    {
        if (GetTarget() is not { } target) return;
        if (target.Owner.Get<ScrollView>() is { } list) list.Enabled = enable;
        else Log.Error(LogID.FTUE, "Attempting to enable a ScrollRect on {0}, which has none", target.Owner.Name);
    }
}

/// <summary>Enables or disables Escape and the back button of a gamepad. This game doesn't use it.</summary>
sealed class AllowCancelButtonAction(bool allowBackButtonBehaviour = false) : AInstantAction
{
    protected override void PerformInstant() => TutorialRestrictions.AllowBackButton(allowBackButtonBehaviour);
}

/// <summary>Blocks the interface, or releases it.</summary>
sealed class BlockInputAction(bool block = true) : AInstantAction
{
    protected override void PerformInstant() => TutorialRestrictions.BlockInput(block, nameof(BlockInputAction));
}

/// <summary>Marks a tutorial that starts again when the player leaves its race.</summary>
sealed class CacheActiveTutorialIDAction(string tutorialID = "") : AInstantAction
{
    protected override void PerformInstant() => HxTutorialManager.Instance.CacheActiveTutorialID(tutorialID);
}

/// <summary>Ends that for all marked tutorials.</summary>
sealed class ClearCachedActiveTutorialIDsActions : AInstantAction
{
    protected override void PerformInstant() => HxTutorialManager.Instance.ClearCachedTutorialIDs();
}

/// <summary>Sets the elements of the menu frame regardless of the screens, or gives control back to the screens.</summary>
sealed class MenuFrameOverrideAction(MenuFrameOverrideAction.OverrideAction overrideAction = MenuFrameOverrideAction.OverrideAction.Set,
    MenuFrameElements menuFrameState = default, string? headerOverrideStringKey = null, bool applyImmediately = true) : AInstantAction
{
    public enum OverrideAction { Set, Clear }

    protected override void PerformInstant()
    {
        if (MenuFrameOverlay.Instance is not { } frame)
        {
            Log.Error(LogID.FTUE, "Attempting to set MenuFrameOverride before it exists");
            return;
        }
        bool isSet = overrideAction == OverrideAction.Set;
        frame.FrameStateOverride = isSet ? menuFrameState : null;
        frame.HeaderOverrideStringKey = isSet ? headerOverrideStringKey ?? "" : "";
        if (!isSet || !applyImmediately) return;
        frame.SetMenuFrameState(menuFrameState);
        if (headerOverrideStringKey != null) frame.SetHeaderTextStringKey(headerOverrideStringKey);
    }
}

/// <summary>Points at a horse on the map until the player has selected it. This game doesn't use it.</summary>
sealed class SelectHorseAction(string trackHorseTarget, string horseMapIconTarget) : ATutorialAction
{
    public override async Task Perform(CancellationToken stop)
    {
        var isChosen = new TargetExistsCondition(trackHorseTarget);
        if (isChosen.IsConditionMet()) return;
        var views = TutorialViewController.Instance;
        views.Arrows.Show(HighlightOrientation.PointRight, horseMapIconTarget);
        views.Darkenator.Show(DarkenatorMode.PulseWhenInvalidClick, horseMapIconTarget);
        await Loop.Until(isChosen.IsConditionMet, stop);
    }
}

/// <summary>Points at the trait that can be improved.</summary>
sealed class HighlightUpgradableTraitButtonAction(params string[] traitButtonTargets) : AInstantAction
{
    protected override void PerformInstant()
    {
        int index = FindTrait();
        string tag = traitButtonTargets[index < traitButtonTargets.Length ? index : 0];
        var views = TutorialViewController.Instance;
        views.Arrows.Show(HighlightOrientation.PointRight, tag);
        views.Darkenator.Show(DarkenatorMode.PulseWhenInvalidClick, tag);
    }

    int FindTrait()
    {
        if (HxWindow.ActiveWindow is not StablesScreen stables) return 0;
        if (stables.CurrentHorse is not { } horse)
        {
            Log.Error(LogID.FTUE, "Current Horse from StablesScreen is null");
            return 0;
        }
        if (traitButtonTargets.Length < horse.Traits.Count)
            Log.Error(LogID.FTUE, "Not enough TraitButtonTargets ({0}) for number of traits ({1})", traitButtonTargets.Length,
                horse.Traits.Count);
        int ready = -1;
        for (int i = 0; i < horse.Traits.Count; i++)
        {
            if (!HorseTraitLevelUpTasksManager.Instance.CanLevelUp(horse, i)) continue;
            if (Inventory.Instance.HasItemCount(horse.Traits[i].LevelUpCostItemID, horse.Traits[i].LevelUpCostItemAmount)) return i;
            if (ready < 0) ready = i;
        }
        if (ready >= 0) return ready;
        Log.Error(LogID.FTUE, "Couldn't find trait ready to level up");
        return 0;
    }
}
