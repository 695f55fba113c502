using HorseMotion;
using Quorvik.Core;

/// <summary>
/// The live 3D view of horse and rider in menus: show them here, and add a UI3DImage with the handle "Horse" or "Avatar" to the screen.
/// Without such an image, nothing is animated or drawn.
/// </summary>
sealed class Stage : SceneSingleton<Stage>
{
    public const string HorseHandle = "Horse", AvatarHandle = "Avatar";

    /// <summary>Size of the picture in pixels. Screens show it at about half of that, which smooths its edges.</summary>
    const int Side = 1024;

    static readonly HorseView s_horseView = HorseView.All[HorsePortraitType.Body] with { Room = 0.14f };
    static readonly HorseView s_headView = HorseView.All[HorsePortraitType.Face];
    static readonly AvatarView s_avatarView = AvatarView.All[AvatarPortraitType.Body];

    /// <summary>The player's face.</summary>
    static readonly Vector3 s_face = new(0.1f, 1.6f, 2.1f);
    /// <summary>The lowest position of the nose while a horse of normal size eats the gift.</summary>
    static readonly Vector3 s_lowestNose = new(0, 1, 1.4f);

    readonly StageSet m_horseSet, m_avatarSet;
    Horse3DInstanceUI? m_horse;
    Avatar3DInstanceUI? m_avatar;
    /// <summary>The player's avatar, which stands in front of the horse.</summary>
    Avatar3DInstanceUI? m_friend;
    SceneObject? m_gift;

    Stage(StageSet horseSet, StageSet avatarSet) => (m_horseSet, m_avatarSet) = (horseSet, avatarSet);

    public static SceneObject Build()
    {
        var horseView = s_horseView.Build(Studio.HorseStage, out var forHorse, out _);
        var avatarView = s_avatarView.Build(Studio.RiderStage, out var forAvatar, out _);
        StageSet horse = new(Studio.HorseStage, horseView, forHorse), avatar = new(Studio.RiderStage, avatarView, forAvatar);
        return new("Stage") { new Stage(horse, avatar), horse.Build(HorseHandle, Side), avatar.Build(AvatarHandle, Side) };
    }

    /// <summary>Gives access to features of the horse, such as the preview of its trail.</summary>
    public Horse3DInstanceUI Horse => m_horse ??= EnterHorse();

    public void Show(HorseModel horse)
    {
        Horse.Show(horse);
        // The framing uses the horse's height directly, because the figure is only scaled when its coat has been painted.
        s_horseView.Fill(m_horseSet.Framing, Horse.Transform, HorseProportions.OfHeight(horse.HorseHeight).Frame.Size);
        m_horseSet.Look();
    }

    /// <summary>Plays an action once, then the horse continues to idle. All actions of HorseMotions.AtHome are possible.</summary>
    public void Perform(NameId act) => Horse.Owner.Get<StageMoments>()!.Perform(act);

    /// <summary>The player holds out an item to the horse. The camera shows both faces until the next Show.</summary>
    public void TakeGift(string itemID)
    {
        float size = Horse.Figure.Proportions.Frame.Size;
        s_headView.Fill(m_horseSet.Framing, Horse.Transform, size);
        foreach (var place in (ReadOnlySpan<Vector3>)[s_face, s_lowestNose])
            m_horseSet.Framing.Add(Vector3.Transform(place * size, Horse.Transform.ToWorld), 0.1f * size);
        m_horseSet.Look();
        m_friend ??= EnterFriend();
        m_friend.Show(GameState.Instance.PlayerAvatar);
        Horse.Owner.Get<StageMoments>()!.TakeGift(m_friend.Owner, PutInHand(m_friend, itemID),
            isFood: itemID is "apple" or "oats" or "clover" or "dandelion");
    }

    /// <summary>The horse walks into the picture and greets the player.</summary>
    public void ComeIn() => Horse.Owner.Get<StageMoments>()!.ComeIn();

    public void Show(AvatarModel avatar)
    {
        m_avatar ??= EnterAvatar();
        m_avatar.Show(avatar);
        s_avatarView.Fill(m_avatarSet.Framing, m_avatar.Transform);
        m_avatarSet.Look();
    }

    Horse3DInstanceUI EnterHorse()
    {
        var horse = Horses.Build(out Horse3DInstanceUI instance);
        var animator = instance.Animator!;
        // Uses real time, because game time may be paused in menus.
        animator.TimeKind = TimeKind.Real;
        animator.Set = HorseMotions.AtHome;
        horse.Add(new WaitingHorse { Animator = animator }.As(out var waiting));
        horse.Add(new StageMoments(animator, waiting));
        horse.Add(new DirtyCoat(instance));
        m_horseSet.Enter(horse);
        return instance;
    }

    Avatar3DInstanceUI EnterFriend()
    {
        var friend = Avatars.Build(isPortrait: true);
        friend.Get<RiderMotion.AvatarGestures>()!.TimeKind = TimeKind.Real;
        m_horseSet.Enter(friend);
        return friend.Get<Avatar3DInstanceUI>()!;
    }

    /// <summary>Puts the model of a gift on the open right hand, in place of the last one.</summary>
    SceneObject PutInHand(Avatar3DInstanceUI friend, string itemID)
    {
        m_gift?.Destroy();
        var joints = RiderMotion.Skeleton.Joint;
        var fingers = joints[(int)RiderMotion.Bone.FingersR] - joints[(int)RiderMotion.Bone.HandR];
        // The palm of a hanging right hand faces to the left.
        var palm = -Vector3.UnitX;
        string model = $"Gift {itemID}";
        m_gift = Array.Exists(Props.Kinds, kind => kind.Name == model) ? Props.Visible(model) : new(model);
        m_gift.Transform.LocalPosition = fingers * 0.95f + palm * 0.015f;
        m_gift.Transform.LocalRotation = Angles.Look(fingers, palm);
        friend.Owner.Get<AvatarBody>()!.Bones[(int)RiderMotion.Bone.HandR].Owner.Add(m_gift);
        m_gift.MoveToLayer(friend.Owner.Layer);
        return m_gift;
    }

    Avatar3DInstanceUI EnterAvatar()
    {
        var avatar = Avatars.Build(isPortrait: true);
        avatar.Get<RiderMotion.AvatarGestures>()!.TimeKind = TimeKind.Real;
        m_avatarSet.Enter(avatar);
        return avatar.Get<Avatar3DInstanceUI>()!;
    }
}
