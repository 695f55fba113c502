using Quorvik.Core.Logging;
using Quorvik.StandIns;

namespace Quorvik.Core;

/// <summary>Shows a web page of the studio until the player closes it.</summary>
public sealed class WebView : IDisposable
{
    internal static readonly int WebViewCategory = EngineLog.CreateCategory("WebView");

    static int s_webViewCount;

    readonly IWebViewPlatform m_webview;
    readonly SceneObject m_gameObject;

    public WebView(string closeText)
    {
        var component = new WebViewEventsComponent(this);
        Scenes.Kept.Add(m_gameObject = new($"WebViewListener_{++s_webViewCount}") { component });
        m_webview = new BrowserWebView(component, closeText);
    }

    /// <summary>Raised with false if the page can't be shown.</summary>
    public event Action<bool>? WebViewLoaded;
    public event Action? WebViewClosed;

    public bool Loaded { get; private set; }

    public void Show() => m_webview.Show();
    public void Hide() => m_webview.Hide();
    public void Load(Uri uri) => m_webview.Load(uri);

    public void Dispose()
    {
        m_webview.Dispose();
        m_gameObject.Destroy();
    }

    internal void OnLoaded(bool success)
    {
        Loaded = success;
        WebViewLoaded?.Invoke(success);
    }

    internal void OnClosed() => WebViewClosed?.Invoke();

    [AtStart]
    static void Reset() => s_webViewCount = 0;
}
