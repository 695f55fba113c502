using Quorvik.Core;
using Quorvik.UI;

/// <summary>Puts "1.2.3 (#456)" into the text beside it.</summary>
sealed class BuildVersionUI : Component
{
    internal static string Version => $"{ProjectConfig.Instance.BuildVersion} (#{ProjectConfig.Instance.BuildNumber})";

    protected override void OnCreate() => Owner.Get<LocaliseSmartText>()!.UpdateParameters(Version);
}
