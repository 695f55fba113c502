using Quorvik.Core;

/// <summary>Looks down on the painted map for the small map of the ride. It is drawn while this is switched on.</summary>
sealed class MinimapRenderCamera : SceneSingleton<MinimapRenderCamera>
{
    /// <summary>Its matrices only: the engine draws nothing for it.</summary>
    public required Camera Camera { get; init; }
    public RenderTexture? TargetTexture => Camera.Target;
    public (int Width, int Height) TargetTextureSize => (TargetTexture?.Width ?? 0, TargetTexture?.Height ?? 0);
    public bool IsValid => TargetTexture != null;

    protected override void OnEnable() => WhileOn(MinimapRenderFeature.Current.Use());
}
