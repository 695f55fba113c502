using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>A message below the tabs that says what unlocks a rank; also shown once when it was unlocked.</summary>
abstract class AGameModeLockedCallout(GameMode mode) : Component
{
    const string CalloutText = "barrels.all.locked";

    readonly Box m_labelText = Ui.Text(Words.Of(CalloutText, ""));
    /// <summary>Two pulses for a newly unlocked rank.</summary>
    readonly TweenAnimator m_unlockAnimation = new()
    {
        AutoPlay = TweenAnimator.AutoPlayMode.ScriptInvoked,
        AfterEntrySequence = Moves.Pulse(), Looping = true, LoopType = LoopKind.Yoyo, LoopCount = 4,
    };

    protected abstract ARaceModel Progress { get; }

    public void Initialise(int tab)
    {
        bool isLocked = IsLocked(tab), isNew = JustUnlocked(tab);
        Owner.Active = isLocked || isNew;
        if (!Owner.Active) return;
        m_labelText.Get<LocaliseSmartText>()!.SetText(GetCalloutText(tab));
        if (!isNew) return;
        m_unlockAnimation.Play();
        Progress.SetDifficultySeen(tab);
    }

    protected static T Build<T>(T callout) where T : AGameModeLockedCallout
    {
        callout.m_labelText.Add(callout.m_unlockAnimation);
        _ = new Box("Closed")
        {
            Skin.Surface("mat", "straw"), new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Tight, Alignment = Align.Centre },
            callout, callout.m_labelText,
        };
        return callout;
    }

    bool IsLocked(int tab) => Progress.SkillLevel < tab;
    bool JustUnlocked(int tab) => tab >= 0 && !IsLocked(tab) && !Progress.SeenDifficulty(tab);
    LocalisedValue GetCalloutText(int tab) => Words.Of(CalloutText, RaceRanks.Name(mode, tab));
}
