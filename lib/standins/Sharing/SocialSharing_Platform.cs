namespace Quorvik.SocialSharing;

/// <summary>The format of a shared picture.</summary>
public enum SocialSharingFileTypes { PNG, JPG }

/// <summary>Base class for sharing on one platform.</summary>
public abstract class SocialSharing_Platform
{
    public abstract void ShareMessage(string message, string appUrl);

    /// <summary>Returns the path of the shared file. Throws if it can't be written, and leaves no incomplete file.</summary>
    public abstract Task<string> ShareImage(Texture image, string shareText, string appUrl, string localStorageName,
        SocialSharingFileTypes fileType);

    /// <summary>Safe to call on any thread if the pixels were read before.</summary>
    public static byte[] EncodeTexture(Texture image, SocialSharingFileTypes fileType, out string extension)
    {
        (extension, var type) = fileType switch
        {
            SocialSharingFileTypes.PNG => (".png", FileType.Png),
            SocialSharingFileTypes.JPG => (".jpg", FileType.Jpeg),
            _ => throw new NotImplementedException($"Unknown extension type {fileType}"),
        };
        return image.Encode(type);
    }
}
