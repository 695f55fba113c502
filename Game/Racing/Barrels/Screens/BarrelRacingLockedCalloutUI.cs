using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Tells what opens a rank of barrel races.</summary>
sealed class BarrelRacingLockedCalloutUI : AGameModeLockedCallout
{
    static BarrelRacingModel Model => GameState.Instance.BarrelRacingModel;

    public static BarrelRacingLockedCalloutUI Build()
    {
        var text = Ui.Text(Words.Of("barrels.all.locked", ""));
        var callout = new BarrelRacingLockedCalloutUI { LabelText = text.Get<LocaliseSmartText>()! };
        _ = new Box("Closed")
        {
            Skin.Surface("mat", "straw"), new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Tight, Alignment = Align.Centre },
            callout, text,
        };
        return callout;
    }

    protected override bool IsLocked(int tab) => Model.SkillLevel < tab;
    protected override LocalisedValue GetCalloutText(int tab) =>
        Words.Of(IsLocked(tab) ? "barrels.all.locked" : tab == 0 ? "barrels.all.first" : "barrels.all.opened",
            BarrelRanks.Name(Model.SkillLevel, 4 - tab));
    protected override bool JustUnlocked(int tab) => !IsLocked(tab) && !Model.SeenDifficulty(tab);
    protected override void SetUnlockWatched(int tab) => Model.SetDifficultySeen(tab);
}
