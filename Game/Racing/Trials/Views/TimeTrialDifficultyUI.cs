/*
 * Appends the number of the difficulty to a key prefix, so a value of 2 looks up
 * "game_modes.difficulty.2".
 */
using Quorvik.UI;

/// <summary>Shows the difficulty of a trial.</summary>
sealed class TimeTrialDifficultyUI : Component, IInformationView<TimeTrialDef>
{
    const string DIFFICULTY_KEY = "game_modes.difficulty.";

    public required LocaliseSmartText Text { get; init; }

    public void Show(TimeTrialDef trial) => Text.SetText(Words.Of($"{DIFFICULTY_KEY}{(int)trial.Difficulty}"));
}
