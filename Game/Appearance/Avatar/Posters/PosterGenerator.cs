using Quorvik.Graphics;

/// <summary>Renders posters with a rider and horses posed together in a scene.</summary>
sealed class PosterGenerator : APortraitManager<PosterGenerator, PosterData, PosterDataHash>
{
    readonly PosterSetController m_posterSetController;

    PosterGenerator(PosterSetController controller, PosterVisualDatabase database) =>
        (m_posterSetController, VisualDatabase) = (controller, database);

    public PosterVisualDatabase VisualDatabase { get; }
    public override uint MaxPortraitRenderPerFrame => Studio.PicturesPerFrame;

    public static SceneObject Build()
    {
        StudioEye.Build(Studio.Posters, isLive: false, out var eye);
        var database = new PosterVisualDatabase();
        var controller = new PosterSetController(eye, database);
        return new("Poster studio")
        {
            new PosterGenerator(controller, database) { Camera = eye.Camera, PortraitSizeProfiles = PortraitSizes.Profiles }, controller,
        };
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Driver.IsOn) PortraitPage.AddCommands();
    }

    protected override Task OnPreparePortrait(PosterData data)
    {
        var preset = data.Preset ?? throw new ArgumentException("A poster needs a preset.");
        return m_posterSetController.SetupPoster(preset, data.OverrideAvatarVisual, data.OverridePrimaryHorseModel,
            data.OverrideSecondaryHorseModel, DestroyToken, data.OverrideEnvironmentSet, data.UseMannequins);
    }

    protected override void OnShowPortrait() => m_posterSetController.SetVisibility(true);
    protected override void OnHidePortrait() => m_posterSetController.SetVisibility(false);
}
