/// <summary>Will show at home what there is in the shop.</summary>
sealed class MainHubUpsellsScrollGrid : Component
{
    public void Init() { }
}
