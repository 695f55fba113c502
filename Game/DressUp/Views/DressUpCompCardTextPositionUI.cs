using Quorvik.UI;

/// <summary>The name stands where the picture leaves room for it.</summary>
sealed class DressUpCompCardTextPositionUI(SceneObject topText, SceneObject bottomText) : Component, IInformationView<DressUpCompDef>
{
    public void Show(DressUpCompDef compDef)
    {
        topText.Active = DressUpCompManager.Instance.GetCardTextPosition(compDef.ID);
        bottomText.Active = !topText.Active;
    }
}
