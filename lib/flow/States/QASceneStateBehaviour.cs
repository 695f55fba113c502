namespace Quorvik.TreeFlowManager;

/// <summary>A state for testers, whose scene is loaded by other code. This game doesn't use it.</summary>
public sealed class QASceneStateBehaviour(PlatformSceneField targetScene) : SceneStateBehaviour(targetScene)
{
    public override int TrackProgress(bool loading) => 0;
    public override Task Load(FlowContext context) => Task.CompletedTask;
    public override Task Unload() => Task.CompletedTask;
}
