using Quorvik.Assets;
using Quorvik.UI;

/// <summary>
/// Shows the way with signs in the picture: to the wild horse and the plant that the player follows on the map, to a wild horse that the
/// player is befriending or has lost, and to the place of the task that the HUD shows. The signs to horses and plants are only visible while
/// their targets are not.
/// </summary>
sealed class FollowedSigns : Component
{
    const float Pause = 0.25f;
    /// <summary>The tip of a sign is this far above the ground, in metres, so that a horse is visible below it.</summary>
    const float AboveHorse = 2.5f, AbovePlant = 1.2f, AboveSearch = 3.4f;
    /// <summary>Above the button of a place, which is above the head of the person who waits there.</summary>
    const float AboveButton = 0.6f;

    /// <summary>Distance from the camera, in metres.</summary>
    const float Near = 14;

    static readonly Vector2 s_horse = new(2.4f, 1.7f), s_plant = new(3, 1.2f);

    double m_nextSearch;
    ScoutingSessionModel.ScoutedHorse? m_horse;
    WayfindableComponent? m_horseSign, m_plantSign, m_taskSign;
    APlayerTaskMissionObjective? m_task;
    string? m_plant;
    CooldownIngredientLocation? m_plantPlace;
    /// <summary>The picture of the plant; null until it is loaded.</summary>
    SpriteResourceField? m_picture;

    protected override void OnLateUpdate()
    {
        if (Clock.Time >= m_nextSearch)
        {
            m_nextSearch = Clock.Time + Pause;
            FindHorse();
            m_horseSign?.EnableWayfindable(!IsBesidePlayer(m_horse!.Position));
            FindPlant();
            FindTask();
        }
        if (m_horse != null) m_horseSign?.Transform.Position = OnGround(m_horse.Position);
    }

    protected override void OnDisable()
    {
        Remove(ref m_horseSign);
        Remove(ref m_plantSign);
        Remove(ref m_taskSign);
        (m_horse, m_plant, m_plantPlace, m_task) = (null, null, null, null);
        ForgetPicture();
    }

    void FindHorse()
    {
        // In the first hour, the tutorial shows its own sign.
        bool isFree = GameManager.IsBefriendingMode() && HxTutorialManager.Instance.IsFTUEComplete() && CorrallingCinematic.Current == null;
        var horse = !isFree ? null
            : GameplaySystemsManager.GetSystem<CorrallingManager>()?.FollowedHorse ?? ScoutingManager.Instance.GetTrackedHorse();
        if (horse?.State > ScoutingSessionModel.ScoutedHorseState.Found || horse != null && IsInSearchCircle(horse)) horse = null;
        if (horse == m_horse) return;
        m_horse = horse;
        Remove(ref m_horseSign);
        if (horse != null) m_horseSign = Add(Skin.Icon("horse-head"), s_horse, AboveHorse, OnGround(horse.Position));
    }

    /// <summary>Whether a horse is so near that it is visible, even at the edge of the picture.</summary>
    static bool IsBesidePlayer(Vector3 horse)
    {
        if (CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera) is not { } camera) return false;
        var seen = camera.ToViewport(horse + Vector3.UnitY);
        return seen is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 and < Near };
    }

    /// <summary>Whether the player is already where a hidden horse is to be found: the sign would point at the centre of the circle.</summary>
    static bool IsInSearchCircle(ScoutingSessionModel.ScoutedHorse horse) =>
        horse.State == ScoutingSessionModel.ScoutedHorseState.Undiscovered && PlayerUtils.GetCurrentPosition() is { } place
        && Vector3.DistanceSquared(place with { Y = 0 }, horse.Position with { Y = 0 }) < horse.UncertaintyRadius * horse.UncertaintyRadius;

    void FindPlant()
    {
        // A wild horse that the player is befriending is more important.
        bool isFree = GameManager.IsBefriendingMode() && GameplaySystemsManager.GetSystem<CorrallingManager>()?.FollowedHorse == null;
        string? plant = isFree ? ScoutingManager.Instance.GetTrackedCooldownItemID() : null;
        if (plant != m_plant)
        {
            m_plant = plant;
            Remove(ref m_plantSign);
            ForgetPicture();
            if (plant != null) LoadPicture(plant).Forget();
        }
        if (plant == null || m_picture?.Resource is not { } picture) return;
        if (FindNearest(plant) is not { } place) Remove(ref m_plantSign);
        else if (m_plantSign != null) m_plantSign.Transform.Position = place;
        else m_plantSign = Add(picture, s_plant, AbovePlant, place);
    }

    async Task LoadPicture(string plant)
    {
        if (Inventory.Instance.ItemIconDatabase.GetIcon(plant) is not { } picture) return;
        await picture.Load();
        if (plant == m_plant && m_picture == null) m_picture = picture;
        else picture.Unload();
    }

    void ForgetPicture()
    {
        m_picture?.Unload();
        m_picture = null;
    }

    /// <summary>
    /// Returns the nearest plant of this kind that can be gathered; null if there is none. Stays with the last one until another is much
    /// nearer, so that the sign doesn't change sides between two plants while the player rides.
    /// </summary>
    Vector3? FindNearest(string plant)
    {
        const float MuchNearer = 0.5f;
        if (GameHUD.Current is not { } hud || PlayerUtils.GetCurrentPosition() is not { } rider) return null;
        (CooldownIngredientLocation? nearest, float least) = (null, float.MaxValue);
        foreach (var indicator in hud.Minimap.IndicatorManager.Indicators)
        {
            if (indicator.Target is not CooldownIngredientLocationGroup group || group.ItemID != plant) continue;
            foreach (var location in group.CooldownLocations)
            {
                if (!CooldownIngredientManager.Instance.IsReady(location.CooldownID)) continue;
                float away = Vector3.Distance(location.Transform.Position, rider) * (location == m_plantPlace ? MuchNearer : 1);
                if (away < least) (nearest, least) = (location, away);
            }
        }
        m_plantPlace = nearest;
        return nearest?.Transform.Position;
    }

    void FindTask()
    {
        APlayerTaskMissionObjective? task = null;
        if (GameManager.IsBefriendingMode() && GameplaySystemsManager.GetSystem<CorrallingManager>()?.FollowedHorse == null)
            StoryManager.Instance.GetCurrentMissionObjectiveForHUD(out task, out _);
        if (task != m_task) Remove(ref m_taskSign);
        m_task = task;
        if (task == null || FindPlace(task) is not { } place)
        {
            m_taskSign?.EnableWayfindable(false);
            return;
        }
        // The same icon as on the panel of the task.
        string icon = MissionObjectiveIconUI.IconOf(MissionTasksManager.GetObjectiveDef(task.ObjectiveID));
        m_taskSign ??= Add(new() { ShowArrow = true, WayfinderSprite = Skin.CreamIcon(icon) }, place);
        m_taskSign.Transform.Position = place;
        m_taskSign.EnableWayfindable(true);
    }

    /// <summary>
    /// Returns the position of the sign: at the nearest place of the task, or at the centre of its circle if the player has to search for it.
    /// Returns null if there is none, or if the player is already in the circle or sees the button of the place.
    /// </summary>
    static Vector3? FindPlace(APlayerTaskMissionObjective task)
    {
        if (PlayerUtils.GetCurrentPosition() is not { } rider) return null;
        (Vector3 Position, float Distance)? nearest = null;
        var offered = GameplaySystemsManager.GetSystem<PlayerInteractionManager>()?.GetClosestInteractable()?.PointOfInterest;
        foreach (string id in StoryManager.Instance.PlacesOf(task))
            foreach (var point in PointOfInterestManager.Instance.GetPointOfInterestInstances(id) ?? [])
            {
                if (!point.IsInteractable) continue;
                bool isSearch = point.PoiType != PointOfInterest.POIType.Goto;
                var place = isSearch ? OnGround(point.WorldPosition) : point.Transform.Position;
                float distance = Vector3.Distance(place with { Y = 0 }, rider with { Y = 0 });
                if (isSearch ? distance < point.UncertaintyRadius : point == offered) return null;
                if (nearest != null && distance >= nearest.Value.Distance) continue;
                var sign = isSearch ? place + Vector3.UnitY * AboveSearch
                    : point.Interaction.Get<Interactable>()!.ButtonPosition!.Position + Vector3.UnitY * AboveButton;
                nearest = (sign, distance);
            }
        return nearest?.Position;
    }

    static WayfindableComponent Add(Sprite icon, Vector2 size, float above, Vector3 place) =>
        Add(new() { ShowOnlyOffScreen = true, WayfinderSprite = icon, Size = size, Above = above }, place);

    static WayfindableComponent Add(WayfindableComponent sign, Vector3 place)
    {
        Scenes.Kept.Add(new SceneObject("Followed") { sign });
        sign.Transform.Position = place;
        sign.EnableWayfindable(true);
        return sign;
    }

    static void Remove(ref WayfindableComponent? sign)
    {
        if (sign) sign.Owner.Destroy();
        sign = null;
    }

    /// <summary>The centre of a search circle may be above or below the ground.</summary>
    static Vector3 OnGround(Vector3 place) => SteepLand.Height(place, out float height, out _) ? place with { Y = height } : place;
}
