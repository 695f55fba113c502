/// <summary>
/// Creates the saved game of a player who has just begun: level 2, one horse at home and another one in a care stall. Nearly everything
/// else is empty or locked, so the tour finds faults that the practice game hides.
/// </summary>
static class NewcomerGame
{
    const int Level = 2;

    [Scene("Newcomer")]
    static async Task Build(Scene scene)
    {
        await PreparedGame.Make(SetUp);
        await Scenes.Load("Start");
    }

    static void SetUp(GameState game)
    {
        (game.PlayerXP.PlayerLevel, game.PlayerXP.LastLevelUpProcessed) = (Level, Level);
        game.HorseStalls.AddStallsOfLevels(1, Level);
        PracticeHorses.AddHazel(game);
        PracticeCare.SetUp(game);
        PracticeCalendar.SetUp(game);
    }
}
