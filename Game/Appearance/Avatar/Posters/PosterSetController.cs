using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>
/// The stage on which posters are rendered. It keeps the scene and the poses of the last poster and only changes what differs.
/// </summary>
sealed class PosterSetController(StudioEye eye, PosterVisualDatabase visualDatabase) : Component
{
    /// <summary>The ID of horses that exist only on posters.</summary>
    const long HorseOnPosters = -2;

    readonly SceneObject m_container = new("Set", Studio.PlaceOf(Studio.Posters), layer: Studio.Posters, active: false);
    AvatarSitter? m_avatar, m_avatarMannequin;
    /// <summary>Puts the clothes on the mannequin.</summary>
    CosmeticsMannequinsDisplay? m_avatarMannequinController;
    HorseSitter? m_primaryHorse, m_secondaryHorse;
    PosterEnvironmentSet? m_activeEnvironmentSet;
    PosterPoseSet? m_activePoseSet;
    string m_activeEnvironmentSetId = "", m_activePoseSetId = "";
    Task? m_opening;

    /// <summary>The person on the poster: the avatar or the mannequin.</summary>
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
        await SetPose(preset.PoseSetId, stop);
        if (stop.IsCancellationRequested) return;
        if (m_activePoseSet is not { } poses)
        {
            // Hides the figures of the last poster.
            UpdateCharacterBindings(useMannequins);
            return;
        }

        if (poses.AvatarPose != null) await Dress(avatarOverride ?? preset.AvatarVisual, useMannequins, stop);
        if (poses.PrimaryHorsePose != null)
            await m_primaryHorse!.Instance.InitAsync(GetHorseModel(horse1Override, preset.PrimaryHorseVisual), false, stop);
        if (poses.SecondaryHorsePose != null)
            await m_secondaryHorse!.Instance.InitAsync(GetHorseModel(horse2Override, preset.SecondaryHorseVisual), false, stop);
        await Loop.NextFrame(stop);
        UpdateCharacterBindings(useMannequins);
        Log.Info(LogID.POSTER_GENERATOR, "Poster - Setup Complete for Poster with Pose {0} and Environment {1}",
            preset.PoseSetId, environment);
    }

    /// <summary>Shows the stage with all figures in their poses and aims the camera, or hides the stage.</summary>
    public void SetVisibility(bool visible)
    {
        m_container.Active = visible;
        if (!visible || m_activePoseSet is not { } poses) return;
        SetCharacterPoseRuntime(Rider, poses.AvatarPose);
        SetCharacterPoseRuntime(m_primaryHorse!, poses.PrimaryHorsePose);
        SetCharacterPoseRuntime(m_secondaryHorse!, poses.SecondaryHorsePose);
        if (poses.IsMounted) m_primaryHorse!.Carry(Rider);
        poses.PutInHand(Rider.Hands.Right, m_primaryHorse!.Subject.Transform.Rotation);
        Frame(poses);
        eye.Look(poses.Camera);
        m_activeEnvironmentSet?.BindCameraToBillboardCanvases(eye.Camera);
    }

    /// <summary>Removes the scene and all figures.</summary>
    public void Reset()
    {
        TryDestroyInstanceAndSetNull(ref m_activeEnvironmentSet);
        TryDestroyInstanceAndSetNull(ref m_activePoseSet);
        m_activeEnvironmentSetId = m_activePoseSetId = "";
        if (m_opening == null) return;
        UnbindCharacters();
        m_primaryHorse!.Instance.UnsetVisual();
        m_secondaryHorse!.Instance.UnsetVisual();
    }

    protected override void OnCreate()
    {
        Owner.Add(m_container);
        m_container.Add(eye.Owner);
    }

    /// <summary>
    /// Creates the figures that all posters share, when the first poster is requested. They are dressed after they have been visible once.
    /// </summary>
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
        TryDestroyInstanceAndSetNull(ref m_activeEnvironmentSet);
        if (!await TryLoadEnvironmentSet(id, stop) && !stop.IsCancellationRequested)
        {
            Log.Info(LogID.POSTER_GENERATOR, "Environment Set ({0}) Cannot be loaded. Using default", id);
            m_activeEnvironmentSetId = PosterPlaces.Default;
            await TryLoadEnvironmentSet(PosterPlaces.Default, stop);
            // The default scene replaces the missing one, and keeps its ID so that loading isn't tried again.
            m_activeEnvironmentSetId = id;
        }
        m_activeEnvironmentSet?.ApplyLighting(eye);
    }

    async Task<bool> TryLoadEnvironmentSet(string id, CancellationToken stop)
    {
        Log.Info(LogID.POSTER_GENERATOR, "Environment Set - Trying to load {0}", id);
        if (id.Length == 0)
        {
            Log.Info(LogID.POSTER_GENERATOR, "Environment Set - ID is null or empty");
            return false;
        }
        if (visualDatabase.GetEnvironmentSet(id) is not { } field) return false;
        await Props.Load();
        if (await LoadAndGetResource(field) is not { } template || stop.IsCancellationRequested)
        {
            Log.Info(LogID.POSTER_GENERATOR, "Environment Set - Cancelling Setting for {0}", id);
            return false;
        }
        var copy = await InstantiateAsync<PosterEnvironmentSet>(template, stop);
        if (copy != null) await PortraitBackgroundImagesDatabase.Prepare(copy.Billboard);
        if (m_activeEnvironmentSetId == id)
        {
            Log.Info(LogID.POSTER_GENERATOR, "Environment Set {0} Loaded Successfully", id);
            m_activeEnvironmentSet = copy;
            return true;
        }
        Log.Info(LogID.POSTER_GENERATOR, "Environment Set ({0}) that we are loading no longer matches Active Environment Set ID ({1})",
            id, m_activeEnvironmentSetId);
        TryDestroyInstanceAndSetNull(ref copy);
        return false;
    }

    Task SetPose(string id, CancellationToken stop)
    {
        if (m_activePoseSetId == id && m_activePoseSet != null) return Task.CompletedTask;
        m_activePoseSetId = id;
        TryDestroyInstanceAndSetNull(ref m_activePoseSet);
        return TryLoadPoseSet(id, stop);
    }

    async Task<bool> TryLoadPoseSet(string id, CancellationToken stop)
    {
        if (id.Length == 0 || visualDatabase.GetPoseSet(id) is not { } field) return false;
        if (await LoadAndGetResource(field) is not { } template || stop.IsCancellationRequested) return false;
        var copy = await InstantiateAsync<PosterPoseSet>(template, stop);
        if (m_activePoseSetId == id)
        {
            Log.Info(LogID.POSTER_GENERATOR, "Pose Set {0} Loaded Successfully", id);
            m_activePoseSet = copy;
            return true;
        }
        Log.Info(LogID.POSTER_GENERATOR, "Pose Set ({0}) that we are loading no longer matches Active Pose Set ID ({1}). Deleting",
            id, m_activePoseSetId);
        TryDestroyInstanceAndSetNull(ref copy);
        return false;
    }

    /// <summary>Returns null when the resource can't be loaded.</summary>
    static async Task<T?> LoadAndGetResource<T>(BundleResourceField<T> field) where T : class
    {
        await field.Load();
        var resource = field.Resource;
        field.Unload();
        return resource;
    }

    async Task<T?> InstantiateAsync<T>(Prefab template, CancellationToken stop) where T : Component
    {
        var copies = await template.SpawnMany([(m_container.Transform.Position, Quaternion.Identity)], m_container.Transform, stop);
        copies[0].Active = true;
        return copies[0].Get<T>();
    }

    static void TryDestroyInstanceAndSetNull<T>(ref T? instance) where T : Component
    {
        instance?.Owner.Destroy();
        instance = null;
    }

    void UpdateCharacterBindings(bool useMannequins)
    {
        if (m_activePoseSet != null) BindCharacters(m_activePoseSet, useMannequins);
        else UnbindCharacters();
    }

    /// <summary>Places all figures; those without a pose on this poster are hidden.</summary>
    void BindCharacters(PosterPoseSet poses, bool useMannequins)
    {
        // Either the avatar or the mannequin is shown, never both.
        BindCharacterRuntime(m_avatar!, useMannequins ? null : poses.AvatarPose);
        BindCharacterRuntime(m_avatarMannequin!, useMannequins ? poses.AvatarPose : null);
        BindCharacterRuntime(m_primaryHorse!, poses.PrimaryHorsePose);
        BindCharacterRuntime(m_secondaryHorse!, poses.SecondaryHorsePose);
        m_primaryHorse!.SetRidden(poses.IsMounted);
    }

    void UnbindCharacters()
    {
        foreach (var performer in Performers) BindCharacterRuntime(performer, null);
    }

    static void BindCharacterRuntime(Sitter performer, PosterCharacterPose? pose)
    {
        if (pose != null) performer.Subject.Transform.Place(pose.Transform.Position, pose.Transform.Rotation);
        performer.Subject.Active = pose != null;
    }

    static void SetCharacterPoseRuntime(Sitter performer, PosterCharacterPose? pose)
    {
        pose?.SetAnimator(performer);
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
