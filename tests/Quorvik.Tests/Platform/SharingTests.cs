using Quorvik.Core;
using Quorvik.SocialSharing;

public class SharingTests
{
    [Theory]
    [InlineData("My Photo.jpg", "MyPhotojpg")]
    [InlineData("../up", "Hx")]
    [InlineData("What?", "Hx")]
    [InlineData("", "")]
    public void A_file_can_bear_the_name(string wanted, string name) =>
        Assert.Equal(name, SocialSharing.GetValidLocalStorageName(wanted, "Hx"));

    [Fact]
    public void Each_picture_is_a_file_of_its_own_and_one_that_fails_leaves_nothing()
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
