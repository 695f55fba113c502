namespace Quorvik.Tutorial;

/// <summary>Activates or deactivates a part of the interface.</summary>
public sealed class SetActiveAction(string targetTag, bool isActive = true, int targetIndex = -1)
    : ATutorialTargetAction(targetTag, targetIndex)
{
    protected override void PerformInstant() => GetTarget()?.Owner.Active = isActive;
}

/// <summary>Enables or disables a control. This game doesn't use it.</summary>
public sealed class SetInteractableAction(string targetTag, bool isInteractable = true, int targetIndex = -1)
    : ATutorialTargetAction(targetTag, targetIndex)
{
    protected override void PerformInstant() => GetTarget()?.Owner.Get<Selectable>()?.Interactable = isInteractable;
}

/// <summary>Adds an arrow that points at a part of the interface.</summary>
public sealed class ShowArrowAction(string targetTag, HighlightOrientation orientation = HighlightOrientation.PointDown,
    int targetIndex = -1)
    : ATutorialTargetAction(targetTag, targetIndex)
{
    protected override void PerformInstant() => TutorialViewController.Instance.Arrows.Show(orientation, TargetTag, TargetIndex);
}

/// <summary>Hides all arrows.</summary>
public sealed class HideArrowAction : AInstantAction
{
    protected override void PerformInstant() => TutorialViewController.Instance.Arrows.Hide();
}

/// <summary>Darkens everything except a part of the interface, and blocks input outside it. This game doesn't use it.</summary>
public sealed class ShowDarkenatorAction(string targetTag, DarkenatorMode mode = DarkenatorMode.AlwaysVisible, int targetIndex = -1)
    : ATutorialTargetAction(targetTag, targetIndex)
{
    protected override void PerformInstant() => TutorialViewController.Instance.Darkenator.Show(mode, TargetTag, TargetIndex);
}

/// <summary>Ends the darkening and the blocking.</summary>
public sealed class HideDarkenatorAction : AInstantAction
{
    protected override void PerformInstant() => TutorialViewController.Instance.Darkenator.Hide();
}

/// <summary>Waits until the player clicks anywhere on the darkened screen. This game doesn't use it.</summary>
public sealed class WaitForDarkenatorTappedAction : ATutorialAction
{
    public override async Task Perform(CancellationToken stop)
    {
        var darkenator = TutorialViewController.Instance.Darkenator;
        bool isTapped = false;
        void Tap() => isTapped = true;
        darkenator.OnDarkenatorTapped += Tap;
        try { await Loop.Until(() => isTapped, stop); }
        finally { darkenator.OnDarkenatorTapped -= Tap; }
    }
}
