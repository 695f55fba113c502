using System.Reflection;
using Quorvik.TreeFlowManager;

public class FlowTreeTests
{
    static readonly string[] s_bottoms =
        ["Root", "Boot", "TitleScreen", "IntroCutsceneScreen", "FTUEChooseHorseScreen", "Game", "MenuFrameOverlay", "MainHubScreen"];

    [Fact]
    public void Every_place_is_named_once_and_marked_as_what_it_is()
    {
        using var app = new TestApp();
        const BindingFlags Any = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        var scenes = typeof(FlowTree).Assembly.GetTypes().SelectMany(type => type.GetMethods(Any))
            .Select(method => method.GetCustomAttribute<SceneAttribute>()?.Name).OfType<string>().ToHashSet();
        var names = new HashSet<string>();
        FlowTree.Build().Walk((state, _) =>
        {
            Assert.True(names.Add(state.Name), $"{state.Name} stands there twice.");
            Assert.False(state.IsComing && scenes.Contains(state.Name), $"{state.Name} has a scene now, so it is no longer to come.");
            Assert.True(state.GetTrigger("Close") != null || s_bottoms.Contains(state.Name), $"There is no way back from {state.Name}.");
            Assert.True(state.Behaviour is not SceneStateBehaviour || scenes.Contains(state.Name), $"{state.Name} has no scene.");
            return true;
        });
        Assert.Contains("BarrelRacingOverviewScreen", names);
    }
}
