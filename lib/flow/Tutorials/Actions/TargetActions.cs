namespace Quorvik.Tutorial;

/// <summary>Switches a part of the interface on or off.</summary>
public sealed class SetActiveAction(string targetTag, bool isActive = true, int targetIndex = -1)
    : ATutorialTargetAction(targetTag, targetIndex)
{
    protected override void PerformInstant() => GetTarget()?.Owner.Active = isActive;
}

/// <summary>Lets a control work, or not.</summary>
public sealed class SetInteractableAction(string targetTag, bool isInteractable = true, int targetIndex = -1)
    : ATutorialTargetAction(targetTag, targetIndex)
{
    protected override void PerformInstant() => GetTarget()?.Owner.Get<Selectable>()?.Interactable = isInteractable;
}

/// <summary>One more arrow points at a part of the interface.</summary>
public sealed class ShowArrowAction(string targetTag, HighlightOrientation orientation = HighlightOrientation.PointDown,
    int targetIndex = -1)
    : ATutorialTargetAction(targetTag, targetIndex)
{
    protected override void PerformInstant() => TutorialViewController.Instance.Arrows.Show(orientation, TargetTag, TargetIndex);
}

/// <summary>Takes all arrows away.</summary>
public sealed class HideArrowAction : AInstantAction
{
    protected override void PerformInstant() => TutorialViewController.Instance.Arrows.Hide();
}

/// <summary>Darkens all but a part of the interface; nothing else can be used.</summary>
public sealed class ShowDarkenatorAction(string targetTag, DarkenatorMode mode = DarkenatorMode.AlwaysVisible, int targetIndex = -1)
    : ATutorialTargetAction(targetTag, targetIndex)
{
    protected override void PerformInstant() => TutorialViewController.Instance.Darkenator.Show(mode, TargetTag, TargetIndex);
}

/// <summary>Gives the whole interface back.</summary>
public sealed class HideDarkenatorAction : AInstantAction
{
    protected override void PerformInstant() => TutorialViewController.Instance.Darkenator.Hide();
}

/// <summary>Waits for a tap anywhere on the darkened screen.</summary>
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
