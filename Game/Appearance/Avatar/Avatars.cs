using Quorvik.Assets;
using RiderMotion;

namespace Game;

/// <summary>Builds people. They appear when they are dressed: `person.Get&lt;Avatar3DInstance&gt;()!.Init(record)`.</summary>
static class Avatars
{
    /// <summary>
    /// Somebody who will stand where her object is, at ease; the portrait's figure is finer, and has only one level of detail.
    /// </summary>
    public static SceneObject Build(bool isPortrait = false) =>
        Build(isPortrait, character => new Avatar3DInstanceUI(character, AvatarDatabases.Visuals));

    /// <summary>The player on a ride, which waits until she is dressed.</summary>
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

    /// <summary>Somebody on the way into her clothes.</summary>
    public static SceneObject Build(IAvatarVisuals visuals, bool isPortrait = false)
    {
        var built = Build(isPortrait);
        if (visuals is ValleyPerson person)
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

    /// <summary>For scenes and tests that begin without the game: loads all that people are made of.</summary>
    public static async Task Load()
    {
        Scenes.Kept.Add(new SceneObject("Managers") { new BalancingManager(), new AvatarCosmeticManager() });
        await AssetBundleManager.Initialise();
        await BalancingManager.Instance.Initialise(ABTestingManager.Instance);
        var bundles = new AssetBundlePreloadScope("People");
        bundles.AddAssetBundle(RiderBundles.Wardrobe);
        await bundles.LoadAssetBundles();
    }

    /// <summary>Puts a person on a horse; she rides it from then on.</summary>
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
