using Quorvik.UI;

sealed class DressUpCompNameUI(LocaliseSmartText nameText) : Component, IInformationView<DressUpCompDef>
{
    public void Show(DressUpCompDef compDef) => nameText.SetText(Words.Of(compDef.NameKey));
}
