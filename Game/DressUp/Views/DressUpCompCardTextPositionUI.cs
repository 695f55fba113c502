using Quorvik.UI;

/// <summary>Shows the name at the top or at the bottom, where the picture has room for it. This game doesn't use it.</summary>
sealed class DressUpCompCardTextPositionUI(SceneObject topText, SceneObject bottomText) : Component, IInformationView<DressUpCompDef>
{
    public void Show(DressUpCompDef compDef)
    {
        topText.Active = DressUpCompManager.Instance.GetCardTextPosition(compDef.ID);
        bottomText.Active = !topText.Active;
    }
}
