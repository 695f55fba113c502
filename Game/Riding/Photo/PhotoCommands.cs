using Quorvik.SocialSharing;

/// <summary>Driver commands for photo mode.</summary>
static class PhotoCommands
{
    public static void Add()
    {
        Driver.AddState("photo", static () => GameplaySystemsManager.GetSystem<PhotoModeManager>() is not { } manager ? null : new
        {
            isOpen = manager.IsOpen, rig = manager.ActiveRig.GetType().Name, orientation = manager.CurrentOrientation.ToString(),
            timeScale = MathF.Round(Clock.Scale, 2), zoom = MathF.Round(manager.ActiveRig.GetNormalisedZoom(), 2),
            targets = manager.PhotoTargetResults.Select(static target => new
            {
                type = target.Subject.TargetType.ToString(), coverage = MathF.Round(target.ScreenCoverage, 4),
                metres = MathF.Round(target.Distance, 1),
                isWhole = target.IsFullyInFrame, tasks = target.Objectives.Count,
            }).ToArray(),
            reticles = manager.ReticleManager?.Reticles.Values
                .Select(static reticle => new { isSatisfied = reticle.IsSatisfied }).ToArray() ?? [],
        });
        Driver.AddState("stickers", static () => Scenes.FindFirst<StickerSession>()?.Stickers.Values.SelectMany(static placed => placed)
            .Select(static sticker => new
            {
                id = sticker.Def.StickerID, place = new[] { sticker.RectTrans.AnchoredPosition.X, sticker.RectTrans.AnchoredPosition.Y },
                scale = MathF.Round(sticker.Scale, 2),
            }).ToArray() ?? []);
        Driver.AddState("lastPhoto", static () => PhotoFile.Describe(Desk.LastFile));
    }

    static SocialSharing_Desktop Desk => (SocialSharing_Desktop)SocialSharing.Instance.Platform;

    /// <summary>Describes a saved photo for the driver.</summary>
    static class PhotoFile
    {
        public static object? Describe(string path)
        {
            if (!File.Exists(path)) return null;
            using var picture = Texture.Decode(File.ReadAllBytes(path));
            return new
            {
                size = $"{picture.Width} x {picture.Height}",
                count = Directory.GetFiles(Path.GetDirectoryName(path)!, "*_ScreenShot_*").Length,
            };
        }
    }
}
