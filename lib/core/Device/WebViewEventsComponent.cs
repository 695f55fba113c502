using Quorvik.Core.Logging;

namespace Quorvik.Core;

/// <summary>Receives the events of a web page.</summary>
public sealed class WebViewEventsComponent(WebView webView) : Component
{
    public WebView WebView => webView;

    public void OnWebViewLoaded()
    {
        Log.Info(WebView.WebViewCategory, "OnWebViewLoaded");
        webView.OnLoaded(true);
    }

    public void OnWebViewError(string error)
    {
        Log.Info(WebView.WebViewCategory, "OnWebViewError:{0}", error);
        webView.OnLoaded(false);
    }

    public void OnWebViewClosed()
    {
        Log.Info(WebView.WebViewCategory, "OnWebViewClosed");
        webView.OnClosed();
    }
}
