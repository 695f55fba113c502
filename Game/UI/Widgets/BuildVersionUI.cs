using Quorvik.Core;

/// <summary>Shows the version, such as "1.2.3 (#456)", in the text of the same object.</summary>
sealed class BuildVersionUI : Component
{
    internal static string Version => $"{ProjectConfig.Instance.BuildVersion} (#{ProjectConfig.Instance.BuildNumber})";

    protected override void OnCreate() => Owner.Get<LocaliseSmartText>()!.UpdateParameters(Version);
}
