namespace Quorvik.SocialSharing;

/// <summary>What a picture is written as.</summary>
public enum SocialSharingFileTypes { PNG, JPG }

/// <summary>The way from the game to other people, on one kind of machine.</summary>
public abstract class SocialSharing_Platform
{
    public abstract void ShareMessage(string message, string appUrl);

    /// <summary>Ends with the file that others can be given. Throws when it can't be written, and then leaves nothing behind.</summary>
    public abstract Task<string> ShareImage(Texture image, string shareText, string appUrl, string localStorageName,
        SocialSharingFileTypes fileType);

    /// <summary>Any thread may call it for a picture whose pixels have been read.</summary>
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
