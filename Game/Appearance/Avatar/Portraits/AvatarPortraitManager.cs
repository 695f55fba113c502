using Quorvik.Core.Logging;
using Quorvik.Graphics;
using Quorvik.TreeFlowManager;
using static CosmeticsMannequinsDisplay;

/// <summary>Renders the portraits of riders.</summary>
sealed class AvatarPortraitManager : APortraitManager<AvatarPortraitManager, AvatarPortraitData, AvatarPortraitHash>
{
    /// <summary>Seconds without a change of screens before the first portrait is prepared.</summary>
    const double SecondsOfRest = 1.5;

    readonly Dictionary<AvatarPortraitType, (VirtualCamera View, SubjectFraming Framing)> m_portraitCameras = [];
    readonly Dictionary<AvatarPortraitPose, AnimationPose> m_poses = [];
    readonly SceneObject m_root;
    readonly StudioEye m_eye;
    AvatarSitter? m_avatar, m_mannequin;
    /// <summary>Puts the clothes on the mannequin.</summary>
    CosmeticsMannequinsDisplay? m_mannequinInstance;
    AvatarSitter? m_sitting;
    Task? m_opening;

    AvatarPortraitManager(SceneObject root, StudioEye eye) => (m_root, m_eye) = (root, eye);

    public override uint MaxPortraitRenderPerFrame => Studio.PicturesPerFrame;

    public static SceneObject Build()
    {
        var set = new SceneObject("Set", Studio.PlaceOf(Studio.Riders), layer: Studio.Riders, active: false)
        {
            StudioEye.Build(Studio.Riders, isLive: false, out var eye), StudioFloor.Build(Studio.Riders),
        };
        var manager = new AvatarPortraitManager(set, eye) { Camera = eye.Camera, PortraitSizeProfiles = PortraitSizes.Profiles };
        foreach (var (type, view) in AvatarView.All)
        {
            set.Add(view.Build(Studio.Riders, out var camera, out var framing));
            manager.m_portraitCameras[type] = (camera, framing);
        }
        return new("Rider studio") { manager, set };
    }

    protected override void OnStart() => Run(PrepareFirst);

    protected override void OnPrepareAndShowBackground(AvatarPortraitData data)
    {
        if (!m_portraitCameras.TryGetValue(data.PortraitType, out var camera))
        {
            Log.Error(LogID.DRESS_UP, "AvatarPortraitManager missing '{0}' camera in 'Portrait Cameras' map", data.PortraitType);
            return;
        }
        camera.Framing.Clear();
        (data.IsMannequin ? m_mannequin : m_avatar)?.Fill(camera.Framing, AvatarView.All[data.PortraitType]);
        m_eye.Look(camera.View);
    }

    protected override async Task OnPreparePortrait(AvatarPortraitData data)
    {
        await (m_opening ??= Open());
        if (data.IsMannequin)
            await m_mannequinInstance!.Show(PreviewMode.Avatar, null, data.AvatarModel.EquippedCosmetics, DestroyToken);
        else
        {
            m_avatar!.Mood = data.Face == default ? Mood.Neutral : PortraitMoods.Of(data.Face.Expression, data.Face.Eyes);
            await m_avatar.Instance.InitAsync(data.AvatarModel, false, DestroyToken);
        }
        DestroyToken.ThrowIfCancellationRequested();
        m_sitting = data.IsMannequin ? m_mannequin! : m_avatar!;
        ApplyPose(data.Pose);
    }

    protected override void OnShowPortrait()
    {
        m_root.Active = true;
        (m_avatar!.Subject.Active, m_mannequin!.Subject.Active) = (m_sitting == m_avatar, m_sitting == m_mannequin);
        m_sitting!.Settle();
    }

    protected override void OnHidePortrait() => m_root.Active = false;

    void ApplyPose(AvatarPortraitPose pose)
    {
        if (m_poses.TryGetValue(pose, out var frozen)) m_sitting!.Hold(frozen);
    }

    /// <summary>
    /// Takes a small portrait of the player while nothing else happens. The first one takes longest, because the figure, its clothes and
    /// the shaders are created for it, and would otherwise delay the beginning of the first conversation.
    /// </summary>
    async Task PrepareFirst(CancellationToken stop)
    {
        double since = Clock.Now;
        do
        {
            await Loop.NextFrame(stop);
            if (!FlowManager.Exists || FlowManager.Instance.IsTransitioning || HxWindow.Focused is not (MainHubScreen or GameScreen))
                since = Clock.Now;
        }
        while (Clock.Now < since + SecondsOfRest);
        if (PortraitsRendered > 0) return;
        var data = new AvatarPortraitData(GameState.Instance.PlayerAvatar, AvatarPortraitPose.Talking, AvatarPortraitType.Talk,
            isMannequin: false);
        if (GetPortraitTexture(data, PortraitSizes.Small) is not { } picture) return;
        await Loop.Until(() => picture.Ready || picture.Texture == null, stop);
        ReturnPortraitTexture(data, PortraitSizes.Small);
    }

    /// <summary>Creates the figures of the rider and the mannequin, when the first portrait is requested.</summary>
    async Task Open()
    {
        m_poses[AvatarPortraitPose.Default] = new(Bundle.Get<Clip>("Poster/RiderPoses"), (int)RiderPose.Standing);
        m_poses[AvatarPortraitPose.Talking] = new(Bundle.Get<Clip>("Poster/RiderPoses"), (int)RiderPose.Talking);
        (m_avatar, m_mannequin) = (new(Studio.Riders), new(Studio.Riders));
        m_mannequinInstance = new() { Avatar = m_mannequin.Instance };
        m_root.Add(m_avatar.Subject);
        m_root.Add(m_mannequin.Subject);
        m_root.Add(m_mannequinInstance);
        m_root.Active = true;
        for (int frame = 0; frame < 2; frame++) await Loop.NextFrame(DestroyToken);
    }
}
