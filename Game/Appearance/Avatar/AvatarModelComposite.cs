using Quorvik.UI;

/// <summary>The root of all that shows one rider.</summary>
sealed class AvatarModelComposite : AInformationComposite<AvatarModel>;
