namespace Quorvik.Windows;

/// <summary>Shows how far something has come, 0 to 1.</summary>
public interface IProgressBar
{
    float Progress { get; set; }
}
