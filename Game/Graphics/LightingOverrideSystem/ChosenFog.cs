/// <summary>Air that a developer has chosen. No volume changes it until the ride is left; then the valley has its own again.</summary>
static class ChosenFog
{
    static Fog? s_before;

    public static bool IsOn => s_before != null;

    /// <summary>The air of the whole scene begins with what the eye sees now.</summary>
    public static void Change(Action<Fog> change)
    {
        var fog = Lighting.World.Fog;
        if (s_before == null)
        {
            s_before = Copy(fog, new());
            Copy(Seen(), fog);
            GameManager.OnGameplayExited += Release;
            RestartFlowHandler.OnRestartFlowBegin += Release;
        }
        change(fog);
    }

    /// <summary>What the eye sees now, with the haze of the place it is at.</summary>
    public static Fog Seen()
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
