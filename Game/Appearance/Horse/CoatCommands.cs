/// <summary>Tells the driver of coats, and of what the ridden horse shows.</summary>
static class CoatCommands
{
    public static void Add() => Driver.Tell("coats", static () => new
    {
        held = Coats.Held, unused = Coats.Unused, baked = Coats.Baked, horse = MountHorseManager.Instance is { } ride
            ? Horse(ride.PlayerHorse) : null,
        trail = HorseSprintTrailEffect.Level.ToString(),
    });

    static HorseVisualDataManager Coats => HorseVisualSystem.Instance.VisualDataManager;

    static object Horse(Horse3DInstance horse) => new
    {
        initialised = horse.Initialised, visible = horse.ModularCharacter.Owner.IsActive, wears = horse.Worn.Order().ToArray(),
        shimmers = horse.Owner.GetBelow<HorseSprintTrailEffect>()?.IsShown == true,
    };
}
