/// <summary>A comment for the developers of a scene; it is removed unless the program was started with `--developer`.</summary>
sealed class HxCommentsComponent(string comments) : Component
{
    public string Comments => comments;

    protected override void OnCreate()
    {
        if (!FlowMessages.IsDeveloperRun) Destroy();
    }
}
