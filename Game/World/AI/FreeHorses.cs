namespace Hx.AI;

/// <summary>Builds the wild horses and the systems that manage them.</summary>
static class FreeHorses
{
    public static void Build(RideParts ride, GameHorseFootfallVFXHandler.GroundTypeFootfallFXSetup[] effects)
    {
        Horse3DInstanceGameAI Wild()
        {
            RidingHorses.Build(effects, out Horse3DInstanceGameAI horse);
            horse.TackHidden = true;
            horse.Owner.Add(new DirtyCoat(horse) { IsWild = true });
            return HorseMinds.Give(horse, HorseMinds.Wild());
        }
        ride.Add(new FlagChaseAIManager(() => FlagChases.Rival(effects)), new BefriendingAIHorseManager(Wild));
        if (Driver.IsOn) Herd.AddCommands();
    }
}
