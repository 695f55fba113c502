using Quorvik.UI;

/// <summary>The root object that shows the data of one rider.</summary>
sealed class AvatarModelComposite : AInformationComposite<AvatarModel>;
