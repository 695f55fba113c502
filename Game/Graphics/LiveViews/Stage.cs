using Game;
using HorseMotion;
using Quorvik.Core;

/// <summary>
/// Where a horse stands alive inside a screen: show her here, and put a UI3DImage with the handle "Horse" into the screen.
/// While there is no such image, nothing moves and nothing is drawn.
/// </summary>
sealed class Stage : SceneSingleton<Stage>
{
    public const string HorseHandle = "Horse";

    /// <summary>Pixels of its picture; screens show it at about half of that, which keeps its edges smooth.</summary>
    const int Side = 1024;

    static readonly HorseView s_view = HorseView.All[HorsePortraitType.Body] with { Room = 0.08f };

    readonly SceneObject m_root;
    readonly StudioEye m_eye;
    readonly VirtualCamera m_view;
    readonly SubjectFraming m_framing;
    Horse3DInstanceUI? m_horse;

    Stage(SceneObject root, StudioEye eye, VirtualCamera view, SubjectFraming framing) =>
        (m_root, m_eye, m_view, m_framing) = (root, eye, view, framing);

    public static SceneObject Build()
    {
        var toggler = new ReferenceCountedObjectToggler();
        var root = new SceneObject("Set", Studio.PlaceOf(Studio.HorseStage), layer: Studio.HorseStage, active: false)
        {
            toggler,
            StudioEye.Build(Studio.HorseStage, isLive: false, out var eye),
            StudioFloor.Build(Studio.HorseStage),
            s_view.Build(Studio.HorseStage, out var view, out var framing),
        };
        return new("Stage")
        {
            new Stage(root, eye, view, framing),
            new UI3DCamera(HorseHandle)
            {
                Camera = eye.Camera, FullScreenTextureSize = false, TextureSize = (Side, Side), ObjectRoot = toggler,
            },
            root,
        };
    }

    public void Show(HorseModel horse)
    {
        m_horse ??= Enter();
        m_horse.Show(horse);
        s_view.Fill(m_framing, m_horse.Transform, m_horse.Owner.GetBelow<HorseSteps>()!.Frame?.Size ?? 1);
        m_eye.Look(m_view);
    }

    Horse3DInstanceUI Enter()
    {
        var horse = Horses.Build(out Horse3DInstanceUI instance);
        Studio.Enter(horse, Studio.HorseStage);
        var animator = instance.Animator!;
        // The ride may stand still; menus never do.
        animator.TimeKind = TimeKind.Real;
        var hair = new List<Springs>();
        horse.GetAllBelow(hair);
        foreach (var springs in hair) springs.TimeKind = TimeKind.Real;
        horse.Add(new WaitingHorse { Animator = animator });
        m_root.Add(horse);
        return instance;
    }
}
