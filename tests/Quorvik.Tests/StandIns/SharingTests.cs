using Quorvik.Core;
using Quorvik.SocialSharing;

public class SharingTests
{
    [Theory]
    [InlineData("My Photo.jpg", "MyPhotojpg")]
    [InlineData("../up", "Hx")]
    [InlineData("What?", "Hx")]
    [InlineData("", "")]
    public void Names_of_shared_files_are_valid(string wanted, string name) =>
        Assert.Equal(name, SocialSharing.GetValidLocalStorageName(wanted, "Hx"));

    [Fact]
    public void Each_shared_picture_has_its_own_file_and_a_failed_one_leaves_none()
    {
        using var app = new TestApp();
        var picture = new Texture(8, 4);
        string Share(SocialSharingFileTypes type)
        {
            var sharing = SocialSharing.Instance.ShareImage(picture, "Look", "link", "Hx", type);
            App.Wait(sharing);
            return sharing.Result;
        }

        string[] files = [Share(SocialSharingFileTypes.PNG), Share(SocialSharingFileTypes.PNG), Share(SocialSharingFileTypes.JPG)];
        Assert.Equal(3, files.Distinct().Count());
        Assert.All(files, file =>
        {
            using var read = Texture.Decode(File.ReadAllBytes(file));
            Assert.Equal((8, 4, app.Folder), (read.Width, read.Height, Path.GetDirectoryName(file)));
        });
        AAtomicSave.IsDiskFull = true;
        Assert.Throws<IOException>(() => Share(SocialSharingFileTypes.PNG));
        Assert.Equal(3, Directory.GetFiles(app.Folder, "Hx_ScreenShot_*").Length);
        SocialSharing.Instance.ShareMessage("Look", "");
        Assert.Equal("Look ", Clipboard.Text);
    }
}
