/// <summary>Adds the parts for flag chases to a ride.</summary>
using Hx.AI;

static class FlagChases
{
    public static void Build(RideParts ride)
    {
        var race = new FlagChaseToyManager { Effects = FlagBursts.Build(ride) };
        ride.Add(race);
        FlagChaseToyUI.Build(ride, race);
    }

    /// <summary>Builds an opponent on a horse.</summary>
    public static Horse3DInstanceGameAI Rival(GameHorseFootfallVFXHandler.GroundTypeFootfallFXSetup[] effects)
    {
        RidingHorses.Build(effects, out Horse3DInstanceGameAI horse);
        Avatars.Mount(horse, Avatars.Build());
        var states = HorseMinds.Rival();
        HorseMinds.Give(horse, states);
        horse.Owner.Add(new FlagChaseRaceAgentAI { Horse = horse, RacingState = states.OfType<AIStateRacing>().Single() });
        horse.Owner.Add(new RivalFade());
        return horse;
    }

    /// <summary>In the practice game, the player has won the tutorial races and starts at the lowest rank.</summary>
    [Practice]
    static void SetUp(GameState game)
    {
        var model = game.FlagChasesModel;
        foreach (string lesson in (string[])["follow_the_flags", "count_the_flags", "colours_on"])
        {
            var race = BalancingManager.Get<FlagChaseTable>().GetRaceByID(lesson, Difficulties.Easy)!;
            model.AddNewFlagChase(lesson, (int)race.Difficulty, 1, race.FastTime * 1000 - 420);
        }
        model.AvailableFlagChases.Replace(["milk_run", "hush_hour", "colours_on"]);
        model.LastRollOverDate = Clock.Machine.GetUtcNow().UtcDateTime;
    }
}
