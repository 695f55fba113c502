/// <summary>
/// Shows the way to the wild horse that the player befriends, has lost, or follows on the map. The sign is visible only while the horse
/// isn't.
/// </summary>
sealed class WildHorseSign : Component
{
    const float Pause = 0.25f;
    /// <summary>The tip of the sign is this far above the ground, in metres, so that the horse is visible below it.</summary>
    const float Above = 2.5f;
    /// <summary>Distance from the camera, in metres.</summary>
    const float Near = 14;
    /// <summary>Seconds for which the sign stays with a horse after the player has met it, even if the meeting was short.</summary>
    const float SecondsAfterMeeting = 15;

    static readonly Vector2 s_size = new(2.4f, 1.7f);

    double m_nextSearch, m_metAt = double.NegativeInfinity;
    ScoutingSessionModel.ScoutedHorse? m_horse, m_met;
    WayfindableComponent? m_sign;

    protected override void OnLateUpdate()
    {
        if (Clock.Time >= m_nextSearch)
        {
            m_nextSearch = Clock.Time + Pause;
            Show(Find());
            m_sign?.EnableWayfindable(!IsBesidePlayer(m_horse!.Position));
        }
        if (m_horse != null) m_sign?.Transform.Position = Ground.OnTerrain(m_horse.Position);
    }

    protected override void OnDisable() => Show(null);

    void Show(ScoutingSessionModel.ScoutedHorse? horse)
    {
        if (horse == m_horse) return;
        m_horse = horse;
        if (m_sign) m_sign.Owner.Destroy();
        m_sign = horse == null ? null
            : new HideableWayfindable { WayfinderSprite = Skin.Icon("horse-head"), Size = s_size, Above = Above }
                .ShowAt(Ground.OnTerrain(horse.Position));
    }

    ScoutingSessionModel.ScoutedHorse? Find()
    {
        if (!GameManager.IsBefriendingMode() || CorrallingCinematic.IsFilmOn || CorralHorseAction.IsHorseMarked) return null;
        var corralling = GameplaySystemsManager.GetSystem<CorrallingManager>();
        if (corralling?.FollowedHorse is { } followed) (m_met, m_metAt) = (followed, Clock.Time);
        var met = Clock.Time < m_metAt + SecondsAfterMeeting && m_met is { State: ScoutingSessionModel.ScoutedHorseState.Found }
            ? m_met : null;
        var horse = corralling?.FollowedHorse ?? met ?? ScoutingManager.Instance.GetTrackedHorse();
        return horse?.State > ScoutingSessionModel.ScoutedHorseState.Found || horse != null && IsInSearchCircle(horse) ? null : horse;
    }

    /// <summary>Whether a horse is so near that it is visible, even at the edge of the picture.</summary>
    static bool IsBesidePlayer(Vector3 horse)
    {
        if (CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera) is not { } camera) return false;
        var seen = camera.ToViewport(horse + Vector3.UnitY);
        return seen is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 and < Near };
    }

    /// <summary>
    /// Whether the player is already where a hidden horse is to be found: the sign would point at the centre of the circle.
    /// </summary>
    static bool IsInSearchCircle(ScoutingSessionModel.ScoutedHorse horse) =>
        horse.State == ScoutingSessionModel.ScoutedHorseState.Undiscovered && PlayerUtils.GetCurrentPosition() is { } place
        && Vector3.DistanceSquared(place with { Y = 0 }, horse.Position with { Y = 0 }) < horse.UncertaintyRadius * horse.UncertaintyRadius;
}
