using HorseMotion;

/// <summary>Makes an opponent transparent while it rides between the camera and the player's horse, which it would hide.</summary>
sealed class RivalFade : Component
{
    /// <summary>Up to this distance from the line of sight, the opponent is hidden; in metres.</summary>
    const float Before = 0.8f;
    /// <summary>From this distance on, it is fully visible.</summary>
    const float Beside = 1.4f;
    /// <summary>The same for its distance behind the player's horse: fully visible, and hidden.</summary>
    const float Abreast = 0.9f;
    const float Behind = 1.9f;
    /// <summary>From this distance behind the camera on, none of the opponent is in the picture.</summary>
    const float Unseen = 1.5f;

    readonly List<DetailLevels> m_parts = [];
    float m_opacity = 1;

    protected override void OnLateUpdate()
    {
        float opacity = GameplaySystemsManager.GetSystem<FlagChaseToyManager>() is { Running: true }
            && CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera) is { } camera
            && MountHorseManager.Instance is { } mount
            ? OpacityAt(Transform.Position, camera.Transform.Position, mount.PlayerHorse.Transform.Position) : 1;
        if (opacity == m_opacity) return;
        m_opacity = opacity;
        m_parts.Clear();
        Owner.GetAllBelow(m_parts);
        foreach (var part in m_parts) part.Opacity = opacity;
    }

    /// <summary>From 0 (hidden) to 1.</summary>
    public static float OpacityAt(Vector3 rival, Vector3 camera, Vector3 player)
    {
        Vector2 way = new(player.X - camera.X, player.Z - camera.Z), from = new(rival.X - camera.X, rival.Z - camera.Z);
        float length = way.Length();
        if (length < Unseen) return 1;
        way /= length;
        float along = Vector2.Dot(from, way), aside = MathF.Abs(from.X * way.Y - from.Y * way.X);
        if (along < -Unseen) return 1;
        return MathF.Max(SoftLine.Smooth(Before, Beside, aside), 1 - SoftLine.Smooth(Abreast, Behind, length - along));
    }
}
