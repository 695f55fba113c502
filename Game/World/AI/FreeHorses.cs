/// <summary>The horses that nobody rides, and those who look after them.</summary>
static class FreeHorses
{
    public static void Build(RideParts ride, GameHorseFootfallVFXHandler.GroundTypeFootfallFXSetup[] effects)
    {
        Horse3DInstanceGameAI Wild()
        {
            RidingHorses.Build(effects, out Horse3DInstanceGameAI horse);
            horse.TackHidden = true;
            return HorseMinds.Give(horse, HorseMinds.Wild());
        }
        ride.Add(new FlagChaseAIManager(() => FlagChases.Rival(effects)), new BefriendingAIHorseManager(Wild));
        if (Driver.IsOn) Herd.AddCommands();
    }
}
