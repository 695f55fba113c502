/// <summary>The contents of the credits.</summary>
sealed record CreditsData(string GameTitle, string QuorvikNoticeString)
{
    public PreferredWidthImage GameLogo { get; init; }
    public PreferredWidthImage QuorvikLogo { get; init; }
    /// <summary>Shown at the very end.</summary>
    public string BrandNotice { get; init; } = "";
    public string CoreTeamStringKey { get; init; } = "credits.core_team";
    public string SupportTeamStringKey { get; init; } = "credits.support";
    public string ManagementTeamStringKey { get; init; } = "credits.management";
    public string SpecialThanksStringKey { get; init; } = "credits.thanks";
    public IReadOnlyList<string> CoreTeam { get; init; } = [];
    public IReadOnlyList<string> SupportAndPublishing { get; init; } = [];
    public IReadOnlyList<string> Management { get; init; } = [];
    public IReadOnlyList<string> SpecialThanks { get; init; } = [];
    public IReadOnlyList<ThirdPartyAttribution> ThirdPartyAttributions { get; init; } = [];

    /// <summary>A logo with a text below it.</summary>
    public readonly record struct ThirdPartyAttribution(PreferredWidthImage Logo, string AttributionString);

    /// <summary>An image with a given width; -1 uses its original width.</summary>
    public readonly record struct PreferredWidthImage(Sprite? Image, float Width = -1)
    {
        const float Nothing = 32;

        public float PreferredWidth => Image == null ? Nothing : Width > 0 ? Width : Image.Area.Width / Image.PixelsPerUnit;
        public float PreferredHeight => Image == null ? Nothing : PreferredWidth * Image.Area.Height / Image.Area.Width;
    }
}
