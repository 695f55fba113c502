namespace Quorvik.Platform;

/// <summary>A page above the game.</summary>
interface IWebViewPlatform : IDisposable
{
    void Show();
    void Hide();
    void Load(Uri uri);
}
