using Quorvik.Assets;
using RiderMotion;

/// <summary>Builds people. They appear when they are dressed: `person.Get&lt;Avatar3DInstance&gt;()!.Init(record)`.</summary>
static class Avatars
{
    /// <summary>
    /// Builds a person who stands idly at the position of the object. The version for portraits has a finer mesh and only one level of
    /// detail.
    /// </summary>
    public static SceneObject Build(bool isPortrait = false) =>
        Build(isPortrait, character => new Avatar3DInstanceUI(character, AvatarDatabases.Visuals));

    /// <summary>Builds the player's avatar for a ride; it is hidden until it is dressed.</summary>
    public static SceneObject BuildPlayer() =>
        Build(isPortrait: false, character => new Avatar3DInstanceGame(character, AvatarDatabases.Visuals));

    static SceneObject Build(bool isPortrait, Func<AModularCharacter, Avatar3DInstance> instance)
    {
        var character = new CombinedModularCharacter { PriorityMap = AvatarTemplates.Priorities };
        var figure = new SceneObject("Figure", layer: "Horse", active: false) { character };
        character.SetBaseVisual(AvatarTemplates.Body(isPortrait));
        character.ApplyChanges(ignoreWhenDisabled: false);
        var bones = new Transform[Skeleton.Bones];
        for (int i = 0; i < bones.Length; i++) bones[i] = figure.Transform.FindDeep(Skeleton.Names[i])!;
        return new("Avatar", layer: "Horse")
        {
            figure, new AvatarBody(character, bones), new AvatarGestures(), instance(character),
        };
    }

    /// <summary>Builds a person and starts loading the clothes.</summary>
    /// <param name="person">Determines height and mood, if these aren't the usual clothes.</param>
    public static SceneObject Build(IAvatarVisuals visuals, bool isPortrait = false, ValleyPerson? person = null)
    {
        var built = Build(isPortrait);
        person ??= visuals as ValleyPerson;
        if (person != null)
        {
            var body = built.Get<AvatarBody>()!;
            body.Mood = person.Mood;
            body.Grow(person.Height, person.Head);
        }
        built.Get<Avatar3DInstance>()!.InitAsync(visuals, true, default).Forget();
        return built;
    }

    [Prefab("Avatar")]
    static SceneObject BuildRider() => Build(PracticeRider.Outfit);

    /// <summary>Loads everything that people need, for scenes and tests that don't start the whole game.</summary>
    public static async Task Load()
    {
        Scenes.Kept.Add(new SceneObject("Managers") { new BalancingManager(), new AvatarCosmeticManager() });
        await AssetBundleManager.Initialise();
        await BalancingManager.Instance.Initialise(ABTestingManager.Instance);
        var bundles = new AssetBundlePreloadScope("People");
        bundles.AddAssetBundle(RiderBundles.Wardrobe);
        await bundles.LoadAssetBundles();
    }

    /// <summary>Puts a person into a horse's saddle, with the reins in both hands.</summary>
    public static SceneObject Mount(Horse3DInstance horse, SceneObject rider)
    {
        var figure = horse.Figure;
        Transform Bone(HorseMotion.Bone bone) => figure.Bones[(int)bone];
        rider.Add(new RiderSeat
        {
            Rider = rider.Get<AvatarBody>()!, Horse = figure.Owner.Get<HorseMotion.HorseSteps>()!, Reins = figure.Reins,
            Saddle = Bone(HorseMotion.Bone.Seat), Poll = Bone(HorseMotion.Bone.Head),
            LeftIron = Bone(HorseMotion.Bone.StirrupL), RightIron = Bone(HorseMotion.Bone.StirrupR),
        });
        horse.IsRidden = true;
        rider.Get<Avatar3DInstance>()!.IsInSaddle = true;
        figure.Owner.Add(rider);
        return rider;
    }
}
