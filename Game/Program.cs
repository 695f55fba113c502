if (!StartOptions.TryRead(args, out var start, out string problem))
{
    Console.Error.WriteLine(problem);
    return 2;
}
bool failed = false;
int code = App.Run(start.App, () =>
{
    FlowMessages.IsDeveloperRun = start.IsDeveloperRun;
    if (start.Drive != null) Driver.Start(start.Drive);
    HxDeepLinkManager.SetLaunchArguments(args);
    Open(start.Scene).Forget();
});
return code == 0 && (failed || Driver.HasFailed) ? 1 : code;

async Task Open(string scene)
{
    try { await Scenes.Load(scene); }
    catch (Exception error)
    {
        failed = true;
        // A message box would wait for somebody who isn't there.
        if (Driver.IsOn || start.App.Headless) Console.Error.WriteLine(error.Message);
        else App.Alert(start.App.Title, $"The game can't begin. {error.Message}");
        App.Quit();
    }
}
