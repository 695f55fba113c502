using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Says below the bar why a rank is closed, and once that it has opened.</summary>
abstract class AGameModeLockedCallout : Component
{
    public required LocaliseSmartText LabelText { get; init; }

    public void Initialise(int tab)
    {
        bool isLocked = tab >= 0 && IsLocked(tab), isNew = tab >= 0 && !isLocked && JustUnlocked(tab);
        Owner.Active = isLocked || isNew;
        if (!Owner.Active) return;
        LabelText.SetText(GetCalloutText(tab));
        if (isNew) SetUnlockWatched(tab);
    }

    protected abstract bool IsLocked(int tab);
    protected abstract LocalisedValue GetCalloutText(int tab);
    protected abstract bool JustUnlocked(int tab);
    protected abstract void SetUnlockWatched(int tab);
}
