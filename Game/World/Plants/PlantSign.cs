using Quorvik.Assets;

/// <summary>Shows the way to the nearest plant of the kind that the player tracks on the map. Visible only while the plant isn't.</summary>
sealed class PlantSign : Component
{
    const float Pause = 0.25f;
    /// <summary>The height of the sign above the ground, in metres.</summary>
    const float Above = 1.2f;

    static readonly Vector2 s_size = new(3, 1.2f);

    double m_nextSearch;
    string? m_plant;
    CooldownIngredientLocation? m_place;
    /// <summary>The picture of the plant; null until it is loaded.</summary>
    SpriteResourceField? m_picture;
    WayfindableComponent? m_sign;

    protected override void OnLateUpdate()
    {
        if (Clock.Time < m_nextSearch) return;
        m_nextSearch = Clock.Time + Pause;
        // A wild horse that the player is befriending is more important.
        bool isFree = GameManager.IsBefriendingMode() && GameplaySystemsManager.GetSystem<CorrallingManager>()?.FollowedHorse == null;
        Follow(isFree ? ScoutingManager.Instance.GetTrackedCooldownItemID() : null);
        if (m_plant == null || m_picture?.Resource is not { } picture) return;
        if (FindNearest(m_plant) is not { } place) RemoveSign();
        else if (m_sign) m_sign.Transform.Position = place;
        else
            m_sign = new HideableWayfindable { WayfinderSprite = picture, Size = s_size, Above = Above }
                .ShowAt(place);
    }

    protected override void OnDisable() => Follow(null);

    void Follow(string? plant)
    {
        if (plant == m_plant) return;
        (m_plant, m_place) = (plant, null);
        RemoveSign();
        m_picture?.Unload();
        m_picture = null;
        if (plant != null) LoadPicture(plant).Forget();
    }

    void RemoveSign()
    {
        if (m_sign) m_sign.Owner.Destroy();
        m_sign = null;
    }

    async Task LoadPicture(string plant)
    {
        if (Inventory.Instance.ItemIconDatabase.GetIcon(plant) is not { } picture) return;
        await picture.Load();
        if (plant == m_plant && m_picture == null) m_picture = picture;
        else picture.Unload();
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
                float away = Vector3.Distance(location.Transform.Position, rider) * (location == m_place ? MuchNearer : 1);
                if (away < least) (nearest, least) = (location, away);
            }
        }
        m_place = nearest;
        return nearest?.Transform.Position;
    }
}
