namespace Quorvik.StandIns;

/// <summary>Shows a web page above the game.</summary>
interface IWebViewPlatform : IDisposable
{
    void Show();
    void Hide();
    void Load(Uri uri);
}
