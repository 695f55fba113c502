/// <summary>Driver commands for coats, and for the look of the ridden horse.</summary>
static class CoatCommands
{
    public static void Add() => Driver.AddState("coats", static () => new
    {
        held = Coats.Held, unused = Coats.Unused, baked = Coats.Baked, horse = MountHorseManager.Instance is { } ride
            ? Horse(ride.PlayerHorse) : null,
        trail = HorseSprintTrailEffect.Level.ToString(),
    });

    static HorseVisualDataManager Coats => HorseVisualSystem.Instance.VisualDataManager;

    static object Horse(Horse3DInstance horse) => new
    {
        initialised = horse.Initialised, visible = horse.ModularCharacter.Owner.IsActive, dirty = horse.Figure.Dirt != default,
        wears = horse.Worn.Order().ToArray(),
        shimmers = horse.Owner.GetBelow<HorseSprintTrailEffect>()?.IsShown == true,
    };
}
