/// <summary>Fog that a developer has set. It overrides the fog of all volumes until the ride ends.</summary>
static class ChosenFog
{
    static Fog? s_before;

    public static bool IsOn => s_before != null;

    /// <summary>Changes the fog; the first change starts with the fog that is visible at the camera now.</summary>
    public static void Change(Action<Fog> change)
    {
        var fog = Lighting.World.Fog;
        if (s_before == null)
        {
            s_before = Copy(fog, new());
            Copy(AtCamera(), fog);
            GameManager.OnGameplayExited += Release;
            RestartFlowHandler.OnRestartFlowBegin += Release;
        }
        change(fog);
    }

    /// <summary>The fog at the camera, including that of the volumes around it.</summary>
    public static Fog AtCamera()
    {
        var fog = Copy(Lighting.World.Fog, new());
        if (IsOn || !CameraManager.Exists || CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera) is not { } eye)
            return fog;
        var own = Volume.At<FogOverrideVolume>(eye);
        if (own.IsActive())
            (fog.Colour, fog.Start, fog.End) = HxLightingOverrideRendererFeature.FogOverridePass.MixRange(fog, own);
        return fog;
    }

    static void Release()
    {
        GameManager.OnGameplayExited -= Release;
        RestartFlowHandler.OnRestartFlowBegin -= Release;
        if (s_before != null) Copy(s_before, Lighting.World.Fog);
        s_before = null;
    }

    static Fog Copy(Fog from, Fog to)
    {
        (to.On, to.Mode, to.Colour, to.Start, to.End, to.Density) = (from.On, from.Mode, from.Colour, from.Start, from.End, from.Density);
        return to;
    }

    [AtStart]
    static void Reset() => s_before = null;
}
