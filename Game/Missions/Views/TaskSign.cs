/// <summary>Shows the way to the place of the task that the HUD shows. Hidden while the player sees the button of that place.</summary>
sealed class TaskSign : Component
{
    const float Pause = 0.25f;
    /// <summary>The height of the sign above the ground of a search, in metres.</summary>
    const float AboveSearch = 3.4f;
    /// <summary>The height of the sign above the button of a place, in metres.</summary>
    const float AboveButton = 0.6f;

    double m_nextSearch;
    APlayerTaskMissionObjective? m_task;
    WayfindableComponent? m_sign;

    protected override void OnLateUpdate()
    {
        if (Clock.Time < m_nextSearch) return;
        m_nextSearch = Clock.Time + Pause;
        APlayerTaskMissionObjective? task = null;
        if (GameManager.IsBefriendingMode() && GameplaySystemsManager.GetSystem<CorrallingManager>()?.FollowedHorse == null)
            StoryManager.Instance.GetCurrentMissionObjectiveForHUD(out task, out _);
        if (task != m_task) RemoveSign();
        m_task = task;
        if (task == null || FindPlace(task) is not { } place)
        {
            m_sign?.EnableWayfindable(false);
            return;
        }
        // The same icon as on the panel of the task.
        string icon = MissionObjectiveIconUI.IconOf(MissionTasksManager.GetObjectiveDef(task.ObjectiveID));
        m_sign ??= new WayfindableComponent { ShowArrow = true, WayfinderSprite = Skin.CreamIcon(icon) }.ShowAt(place);
        m_sign.Transform.Position = place;
        m_sign.EnableWayfindable(true);
    }

    protected override void OnDisable()
    {
        RemoveSign();
        m_task = null;
    }

    void RemoveSign()
    {
        if (m_sign) m_sign.Owner.Destroy();
        m_sign = null;
    }

    /// <summary>
    /// Returns the position of the sign: at the nearest place of the task, or at the centre of its circle if the player has to search for
    /// it. Returns null if there is none, or if the player is already in the circle or sees the button of the place.
    /// </summary>
    static Vector3? FindPlace(APlayerTaskMissionObjective task)
    {
        if (PlayerUtils.GetCurrentPosition() is not { } rider) return null;
        (Vector3 Position, float Distance)? nearest = null;
        var offered = GameHUD.Current is { InteractionUI.ButtonsUI.Active: true }
            ? GameplaySystemsManager.GetSystem<PlayerInteractionManager>()?.GetClosestInteractable()?.PointOfInterest : null;
        foreach (string id in StoryManager.Instance.PlacesOf(task))
            foreach (var point in PointOfInterestManager.Instance.GetPointOfInterestInstances(id) ?? [])
            {
                if (!point.IsInteractable) continue;
                bool isSearch = point.PoiType != PointOfInterest.POIType.Goto;
                var place = isSearch ? Ground.OnTerrain(point.WorldPosition) : point.Transform.Position;
                float distance = Vector3.Distance(place with { Y = 0 }, rider with { Y = 0 });
                if (isSearch ? distance < point.UncertaintyRadius : point == offered) return null;
                if (nearest != null && distance >= nearest.Value.Distance) continue;
                var sign = isSearch ? place + Vector3.UnitY * AboveSearch
                    : point.Interaction.Get<Interactable>()!.ButtonPosition!.Position + Vector3.UnitY * AboveButton;
                nearest = (sign, distance);
            }
        return nearest?.Position;
    }
}
