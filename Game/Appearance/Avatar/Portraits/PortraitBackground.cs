namespace Game;

/// <summary>A painted place that fills the picture behind a portrait; its horizon lies where the camera's does.</summary>
sealed class PortraitBackground : Component
{
    /// <summary>Where eyes are level in all of the paintings, and their width by height.</summary>
    const float Horizon = 0.46f, Shape = 1.6f;
    const float Distance = 50;

    static readonly NameId s_window = "_Window";

    readonly Material m_material = new("Poster/Backdrop");

    public static SceneObject Build(string studio, out PortraitBackground background) => new("Background", layer: studio, active: false)
    {
        new PortraitBackground().As(out background),
        new MeshRenderer { Mesh = StudioMeshes.Screen, Materials = { background.m_material }, CastsShadow = false },
    };

    /// <summary>Puts it square before the camera; empty or "None" takes it away.</summary>
    public void Show(string? backgroundID, Camera camera)
    {
        Owner.Active = backgroundID is not (null or "" or "None");
        if (!Owner.Active) return;
        m_material.MainTexture = PortraitBackgroundImagesDatabase.GetSprite(backgroundID!) ?? Texture.Grey;
        float high = 2 * Distance * MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2);
        var eye = camera.Transform;
        Transform.Place(eye.Position + eye.Forward * Distance, eye.Rotation);
        Transform.LocalScale = new(high * camera.Aspect, high, 1);
        m_material[s_window] = Window(camera);
    }

    /// <summary>A long lens shows a small part of the place; the wider it is, the more.</summary>
    static Vector4 Window(Camera camera)
    {
        float high = Math.Clamp(0.45f + camera.FieldOfView * 0.02f, 0.5f, 1), wide = MathF.Min(1, high * camera.Aspect / Shape);
        float level = 0.5f - float.RadiansToDegrees(MathF.Asin(camera.Transform.Forward.Y)) / camera.FieldOfView;
        return new((1 - wide) / 2, Math.Clamp(Horizon - level * high, 0, 1 - high), wide, high);
    }
}
