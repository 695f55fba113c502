using Quorvik.Core.Logging;

namespace Quorvik.Core;

/// <summary>Receives the links with which the game was opened, at the start and while it runs. This game doesn't use it.</summary>
public abstract class DeepLinkReceiver : Component
{
    public void OnOpenURL(string url)
    {
        Log.Info(LogID.PLATFORM, "Attempted to open URL: '{0}'", url);
        if (url.Length > 0) ProcessURL(url);
    }

    protected abstract void ProcessURL(string url);

    protected override void OnCreate()
    {
        App.LinkReceived += Read;
        Read(string.Join(' ', App.Arguments));
    }

    void Read(string arguments)
    {
        foreach (string argument in arguments.Split(' '))
            if (argument.Contains("://")) OnOpenURL(argument);
    }
}
