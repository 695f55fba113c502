using Quorvik.UI;

/// <summary>Tells how hard a trial is.</summary>
sealed class TimeTrialDifficultyUI : Component, IInformationView<TimeTrialDef>
{
    const string DIFFICULTY_KEY = "game_modes.difficulty.";

    public required LocaliseSmartText Text { get; init; }

    public void Show(TimeTrialDef trial) => Text.SetText(Words.Of($"{DIFFICULTY_KEY}{(int)trial.Difficulty}"));
}
