using Quorvik.Core;

namespace Quorvik.SocialSharing;

/// <summary>Shares pictures and texts of the game.</summary>
public sealed class SocialSharing : Singleton<SocialSharing>
{
    const string ReservedCharacters = "<>:\"/\\|?*";

    public SocialSharing_Platform Platform { get; private set; } = null!;

    public void ShareMessage(string message, string appUrl) => Platform.ShareMessage(message, appUrl);

    public Task<string> ShareImage(Texture image, string shareText, string appUrl, string localStorageName,
        SocialSharingFileTypes fileType) => Platform.ShareImage(image, shareText, appUrl, localStorageName, fileType);

    /// <summary>Shares the view of a camera in any size.</summary>
    public async Task<string> ShareCameraImage(Camera renderCamera, int width, int height, string shareText, string appUrl,
        string localStorageName, SocialSharingFileTypes fileType)
    {
        var target = RenderTexture.Rent(width, height, depthBits: 24);
        var before = renderCamera.Target;
        try
        {
            renderCamera.Target = target;
            renderCamera.Render();
            await Loop.EndOfFrame();
            using var picture = target.Read(new(0, 0, width, height));
            renderCamera.Target = before;
            return await ShareImage(picture, shareText, appUrl, localStorageName, fileType);
        }
        finally
        {
            renderCamera.Target = before;
            target.Return();
        }
    }

    /// <summary>
    /// Removes spaces and dots. Returns the fallback if the name contains characters that are not allowed in file names.
    /// </summary>
    public static string GetValidLocalStorageName(string localStorageName, string fallback)
    {
        string name = string.Concat(localStorageName.Where(static letter => letter != '.' && !char.IsWhiteSpace(letter)));
        return name.AsSpan().ContainsAny(ReservedCharacters) ? fallback : name;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Platform = new SocialSharing_Desktop();
    }
}
