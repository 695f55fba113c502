if (!StartOptions.TryRead(args, out var start, out string problem))
{
    Console.Error.WriteLine(problem);
    return 2;
}
int code = App.Run(start.App, () =>
{
    FlowMessages.IsDeveloperRun = start.IsDeveloperRun;
    if (start.Drive != null) Driver.Start(start.Drive);
    HxDeepLinkManager.SetLaunchArguments(args);
    Scenes.Load(start.Scene).Forget();
});
return code == 0 && Driver.HasFailed ? 1 : code;
