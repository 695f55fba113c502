/// <summary>A note for whoever builds the scene; it never reaches a player's game.</summary>
sealed class HxCommentsComponent(string comments) : Component
{
    public string Comments => comments;

    protected override void OnCreate()
    {
        if (!FlowMessages.IsDeveloperRun) Destroy();
    }
}
