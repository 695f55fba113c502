using Game;
using HorseMotion;
using Quorvik.Core;

/// <summary>
/// Where horse and rider stand alive inside a screen: show them here, and put a UI3DImage with the handle "Horse" or "Avatar" into the
/// screen. While there is no such image, nothing moves and nothing is drawn.
/// </summary>
sealed class Stage : SceneSingleton<Stage>
{
    public const string HorseHandle = "Horse", AvatarHandle = "Avatar";

    /// <summary>Pixels of a picture; screens show it at about half of that, which keeps its edges smooth.</summary>
    const int Side = 1024;

    static readonly HorseView s_horseView = HorseView.All[HorsePortraitType.Body] with { Room = 0.14f };
    static readonly AvatarView s_avatarView = AvatarView.All[AvatarPortraitType.Body];

    readonly StageSet m_horseSet, m_avatarSet;
    Horse3DInstanceUI? m_horse;
    Avatar3DInstanceUI? m_avatar;
    /// <summary>Stands before the horse, where little of him is seen.</summary>
    Avatar3DInstanceUI? m_friend;
    SceneObject? m_treat;

    Stage(StageSet horseSet, StageSet avatarSet) => (m_horseSet, m_avatarSet) = (horseSet, avatarSet);

    public static SceneObject Build()
    {
        var horseView = s_horseView.Build(Studio.HorseStage, out var forHorse, out _);
        var avatarView = s_avatarView.Build(Studio.RiderStage, out var forAvatar, out _);
        StageSet horse = new(Studio.HorseStage, horseView, forHorse), avatar = new(Studio.RiderStage, avatarView, forAvatar);
        return new("Stage") { new Stage(horse, avatar), horse.Build(HorseHandle, Side), avatar.Build(AvatarHandle, Side) };
    }

    /// <summary>For what only she can do, like showing her trail.</summary>
    public Horse3DInstanceUI Horse => m_horse ??= EnterHorse();

    public void Show(HorseModel horse)
    {
        Horse.Show(horse);
        // It grows to its size only when its coat has been painted.
        s_horseView.Fill(m_horseSet.Framing, Horse.Transform, HorseProportions.OfHeight(horse.HorseHeight).Frame.Size);
        m_horseSet.Look();
    }

    /// <summary>She does it once, and then goes on passing the time. Any act of HorseMotions.AtHome will do.</summary>
    public void Perform(NameId act) => Horse.Owner.Get<StageMoments>()!.Perform(act);

    /// <summary>She takes something from the player's hand, which reaches into the picture.</summary>
    public void TakeGift()
    {
        m_friend ??= EnterFriend();
        m_friend.Show(GameState.Instance.PlayerAvatar);
        Horse.Owner.Get<StageMoments>()!.TakeGift(m_friend.Owner, m_treat!);
    }

    /// <summary>She walks into the picture and greets whoever is there.</summary>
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
        // The ride may stand still; menus never do.
        animator.TimeKind = TimeKind.Real;
        animator.Set = HorseMotions.AtHome;
        horse.Add(new WaitingHorse { Animator = animator }.As(out var waiting));
        horse.Add(new StageMoments(animator, waiting));
        m_horseSet.Enter(horse);
        return instance;
    }

    Avatar3DInstanceUI EnterFriend()
    {
        var friend = Avatars.Build(isPortrait: true);
        friend.Get<RiderMotion.AvatarGestures>()!.TimeKind = TimeKind.Real;
        friend.Get<AvatarBody>()!.Bones[(int)RiderMotion.Bone.HandR].Owner.Add(m_treat = Treat());
        m_horseSet.Enter(friend);
        return friend.Get<Avatar3DInstanceUI>()!;
    }

    /// <summary>A few stalks of oats, held so that their heads look out of the hand.</summary>
    static SceneObject Treat()
    {
        const float size = 0.18f;
        var joints = RiderMotion.Skeleton.Joint;
        var fingers = joints[(int)RiderMotion.Bone.FingersR] - joints[(int)RiderMotion.Bone.HandR];
        var treat = Props.Visible("Find oats");
        treat.Transform.LocalPosition = fingers * 0.5f;
        treat.Transform.LocalRotation = Angles.Look(Vector3.UnitZ, fingers);
        treat.Transform.LocalScale = new(size);
        return treat;
    }

    Avatar3DInstanceUI EnterAvatar()
    {
        var avatar = Avatars.Build(isPortrait: true);
        avatar.Get<RiderMotion.AvatarGestures>()!.TimeKind = TimeKind.Real;
        m_avatarSet.Enter(avatar);
        return avatar.Get<Avatar3DInstanceUI>()!;
    }
}
