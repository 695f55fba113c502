/// <summary>
/// Lets the player's other horses look out of their boxes while the player rides past the stables. They are loaded when the player comes
/// near, and removed when the player is far away or has left the ride for a menu, because the yard has its own.
/// </summary>
sealed class HorsesInBoxesOnRide(Horse3DInstance ridden, HorsesInBoxes boxes) : Component
{
    /// <summary>Distances in metres between the player and the stables at which the horses appear and disappear.</summary>
    const float Appear = 45, Disappear = 75;

    public static SceneObject Build(Horse3DInstance ridden)
    {
        var boxes = new SceneObject("Boxes", active: false);
        boxes.Add(new HorsesInBoxes(ridden, boxes).As(out var horses));
        return new("Horses at home") { boxes, new HorsesInBoxesOnRide(ridden, horses) };
    }

    protected override void OnUpdate()
    {
        if (StableDoors.Instance is not { } stables || ridden.HorseDataModel is not { } horse) return;
        float away = Vector3.Distance(ridden.Transform.Position, stables.Transform.Position);
        if (away > Disappear || HasLeft) boxes.Owner.Active = false;
        else if (away < Appear && !boxes.Owner.Active && CanAppear)
        {
            boxes.Show(horse);
            boxes.Owner.Active = true;
        }
    }

    static bool HasLeft => GameplaySystemsManager.GetSystem<GameManager>() is { IsWaiting: true };

    /// <summary>Horses aren't loaded during races and while the player befriends a wild horse.</summary>
    static bool CanAppear => GameManager.IsBefriendingMode() && !CorrallingCinematic.IsFilmOn
        && GameplaySystemsManager.GetSystem<CorrallingManager>() is not { IsCorrallingHorse: true };
}
