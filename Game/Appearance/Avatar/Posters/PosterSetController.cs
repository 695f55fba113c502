using Game;
using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>The stage on which posters are taken: keeps the place and the poses of the last one, and changes only what differs.</summary>
sealed class PosterSetController(StudioEye eye, PosterVisualDatabase visualDatabase) : Component
{
    /// <summary>In place of a horse's id, for one that is only on posters.</summary>
    const long HorseOnPosters = -2;

    readonly SceneObject m_container = new("Set", Studio.PlaceOf(Studio.Posters), layer: Studio.Posters, active: false);
    PortraitBackground m_billboard = null!;
    AvatarSitter? m_avatar, m_avatarMannequin;
    /// <summary>Dresses the mannequin.</summary>
    CosmeticsMannequinsDisplay? m_avatarMannequinController;
    HorseSitter? m_primaryHorse, m_secondaryHorse;
    PosterEnvironmentSet? m_activeEnvironmentSet;
    PosterPoseSet? m_activePoseSet;
    string m_activeEnvironmentSetId = "", m_activePoseSetId = "";
    Task? m_opening;

    /// <summary>Whoever is on the poster, the player or the mannequin.</summary>
    AvatarSitter Rider => m_avatarMannequin!.Subject.Active ? m_avatarMannequin : m_avatar!;
    Sitter[] Performers => [m_avatar!, m_avatarMannequin!, m_primaryHorse!, m_secondaryHorse!];

    public async Task SetupPoster(PosterSetPreset preset, IAvatarVisuals? avatarOverride, HorseModel? horse1Override,
        HorseModel? horse2Override, CancellationToken stop, string? environmentOverride = null, bool useMannequins = false)
    {
        string environment = string.IsNullOrEmpty(environmentOverride) ? preset.EnvironmentSetId : environmentOverride;
        Log.Info(LogID.POSTER_GENERATOR, "Poster - Setting up Poster with Pose Set ({0}) and Environment Set ({1})",
            preset.PoseSetId, environment);
        await (m_opening ??= Open(stop));
        await SetEnvironment(environment, stop);
        SetPose(preset.PoseSetId);
        if (stop.IsCancellationRequested) return;
        if (m_activePoseSet is not { } poses)
        {
            // Those of the last poster would be taken for this one.
            foreach (var performer in Performers) performer.Subject.Active = false;
            return;
        }

        if (poses.AvatarPose != null) await Dress(avatarOverride ?? preset.AvatarVisual, useMannequins, stop);
        if (poses.PrimaryHorsePose != null)
            await m_primaryHorse!.Instance.InitAsync(GetHorseModel(horse1Override, preset.PrimaryHorseVisual), false, stop);
        if (poses.SecondaryHorsePose != null)
            await m_secondaryHorse!.Instance.InitAsync(GetHorseModel(horse2Override, preset.SecondaryHorseVisual), false, stop);
        await Loop.NextFrame(stop);
        BindCharacters(useMannequins);
        Log.Info(LogID.POSTER_GENERATOR, "Poster - Setup Complete for Poster with Pose {0} and Environment {1}",
            preset.PoseSetId, environment);
    }

    /// <summary>Shows the stage, with everybody in her pose, and aims the camera; or hides it.</summary>
    public void SetVisibility(bool visible)
    {
        m_container.Active = visible;
        if (!visible || m_activePoseSet is not { } poses) return;
        foreach (var performer in Performers)
            if (performer.Subject.Active) performer.Settle();
        if (poses.IsMounted) m_primaryHorse!.Carry(Rider);
        Frame(poses);
        eye.Look(poses.Camera);
        m_billboard.Show(m_activeEnvironmentSet!.Billboard, eye.Camera);
    }

    /// <summary>Leaves an empty stage.</summary>
    public void Reset()
    {
        m_activeEnvironmentSet?.Owner.Destroy();
        m_activePoseSet?.Owner.Destroy();
        (m_activeEnvironmentSet, m_activePoseSet) = (null, null);
        m_activeEnvironmentSetId = m_activePoseSetId = "";
        if (m_opening == null) return;
        foreach (var performer in Performers) performer.Subject.Active = false;
        m_primaryHorse!.Instance.UnsetVisual();
        m_secondaryHorse!.Instance.UnsetVisual();
    }

    protected override void OnCreate()
    {
        m_container.Add(PortraitBackground.Build(Studio.Posters, out m_billboard));
        Owner.Add(m_container);
        m_container.Add(eye.Owner);
    }

    /// <summary>Those who are on every poster come in for the first one, and are dressed when they have been seen once.</summary>
    async Task Open(CancellationToken stop)
    {
        (m_avatar, m_avatarMannequin) = (new(Studio.Posters), new(Studio.Posters));
        (m_primaryHorse, m_secondaryHorse) = (new(Studio.Posters), new(Studio.Posters));
        foreach (var performer in Performers) m_container.Add(performer.Subject);
        m_container.Add(m_avatarMannequinController = new() { Avatar = m_avatarMannequin.Instance });
        m_container.Active = true;
        for (int frame = 0; frame < 2; frame++) await Loop.NextFrame(stop);
    }

    Task Dress(IAvatarVisuals look, bool isMannequin, CancellationToken stop)
    {
        m_avatar!.Instance.IsInSaddle = m_avatarMannequin!.Instance.IsInSaddle = m_activePoseSet!.IsMounted;
        return isMannequin
            ? m_avatarMannequinController!.Show(CosmeticsMannequinsDisplay.PreviewMode.Avatar, null, look.EquippedCosmetics, stop)
            : m_avatar.Instance.InitAsync(look, false, stop);
    }

    async Task SetEnvironment(string id, CancellationToken stop)
    {
        if (m_activeEnvironmentSetId == id && m_activeEnvironmentSet != null) return;
        m_activeEnvironmentSetId = id;
        m_activeEnvironmentSet?.Owner.Destroy();
        m_activeEnvironmentSet = await TryLoadEnvironmentSet(id, stop);
        if (m_activeEnvironmentSet == null && !stop.IsCancellationRequested)
        {
            Log.Info(LogID.POSTER_GENERATOR, "Environment Set ({0}) Cannot be loaded. Using default", id);
            m_activeEnvironmentSet = await TryLoadEnvironmentSet(PosterPlaces.Default, stop);
        }
        m_activeEnvironmentSet?.ApplyLighting(eye);
    }

    async Task<PosterEnvironmentSet?> TryLoadEnvironmentSet(string id, CancellationToken stop)
    {
        if (id.Length == 0)
        {
            Log.Info(LogID.POSTER_GENERATOR, "Environment Set - ID is null or empty");
            return null;
        }
        if (visualDatabase.GetEnvironmentSet(id) is not { } template) return null;
        await Props.Load();
        if (stop.IsCancellationRequested) return null;
        return template.Spawn(m_container.Transform).Get<PosterEnvironmentSet>();
    }

    void SetPose(string id)
    {
        if (m_activePoseSetId == id) return;
        m_activePoseSetId = id;
        m_activePoseSet?.Owner.Destroy();
        m_activePoseSet = visualDatabase.GetPoseSet(id)?.Spawn(m_container.Transform).Get<PosterPoseSet>();
    }

    /// <summary>Everybody goes to her place; who has none on this poster stays away.</summary>
    void BindCharacters(bool useMannequins)
    {
        var poses = m_activePoseSet!;
        // Only one of the two takes the rider's place.
        Bind(m_avatar!, useMannequins ? null : poses.AvatarPose);
        Bind(m_avatarMannequin!, useMannequins ? poses.AvatarPose : null);
        Bind(m_primaryHorse!, poses.PrimaryHorsePose);
        Bind(m_secondaryHorse!, poses.SecondaryHorsePose);
        m_primaryHorse!.SetRidden(poses.IsMounted);
    }

    static void Bind(Sitter performer, PosterCharacterPose? pose)
    {
        performer.Subject.Active = pose != null;
        pose?.Take(performer);
    }

    void Frame(PosterPoseSet poses)
    {
        poses.Framing.Clear();
        if (poses.AvatarPose != null) Rider.Fill(poses.Framing, poses.AvatarView);
        if (poses.PrimaryHorsePose != null) m_primaryHorse!.Fill(poses.Framing, poses.HorseView);
        if (poses.SecondaryHorsePose != null) m_secondaryHorse!.Fill(poses.Framing, poses.HorseView);
    }

    static HorseModel GetHorseModel(HorseModel? horse, HorseVisualsModelPreset look)
    {
        if (horse != null) return horse;
        var model = new HorseModel { ID = HorseOnPosters };
        model.Visuals.CopyFrom(look);
        return model;
    }
}
