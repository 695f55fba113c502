using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Tells what opens a rank of flag chases.</summary>
sealed class FlagChaseLockedCalloutUI : AGameModeLockedCallout
{
    static FlagChaseModel Model => GameState.Instance.FlagChasesModel;

    public static FlagChaseLockedCalloutUI Build()
    {
        var text = Ui.Text(Words.Of("barrels.all.locked", ""));
        var callout = new FlagChaseLockedCalloutUI { LabelText = text.Get<LocaliseSmartText>()! };
        _ = new Box("Closed")
        {
            Skin.Surface("mat", "straw"), new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Tight, Alignment = Align.Centre },
            callout, text,
        };
        return callout;
    }

    protected override bool IsLocked(int tab) => Model.SkillLevel < tab;
    protected override LocalisedValue GetCalloutText(int tab) =>
        Words.Of(IsLocked(tab) ? "barrels.all.locked" : tab == 0 ? "barrels.all.first" : "flags.all.opened", FlagRanks.OfSkill(tab));
    protected override bool JustUnlocked(int tab) => !IsLocked(tab) && !Model.SeenDifficulty(tab);
    protected override void SetUnlockWatched(int tab) => Model.SetDifficultySeen(tab);
}
