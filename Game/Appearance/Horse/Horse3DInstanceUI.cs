using Quorvik.UI;

/// <summary>A horse in menus and portraits; it can be heard as well.</summary>
sealed class Horse3DInstanceUI : Horse3DInstance, IInformationView<HorseModel>
{
    /// <summary>Can hold a pose instead of moving.</summary>
    public Animator? AnimationComponent => Animator;

    public void Show(HorseModel horse) => Init(horse);
}
