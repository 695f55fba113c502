using Quorvik.Core;
using Quorvik.TreeFlowManager;

/// <summary>Two pages, a popup and a question, in the scene "Flow".</summary>
static class SmallFlow
{
    [Scene("Flow")]
    static void Build(Scene scene)
    {
        scene.Add(new("Messages") { new GenericMessagePopup(), new GenericLoadingPopup() });
        scene.Add(new("Flow")
        {
            new FlowMessages(),
            new HxFlowManager { FlowMachine = Tree(), InitialStates = [new(PlatformUtility.Platform.Everything, "GardenPage")] },
        });
    }

    static FlowMachine Tree() => new(new("Root")
    {
        new FlowTrigger("ConfirmationPopup") { ForceNestedDynamicState = true },
        new FlowState("GardenPage", new SceneStateBehaviour("GardenPage"))
        {
            new FlowTrigger("OrchardPage"), new FlowTrigger("BasketPopup"),
            new FlowState("OrchardPage", new SceneStateBehaviour("OrchardPage"))
            {
                new FlowTrigger("Close", "GardenPage"), new FlowTrigger("BasketPopup"),
            },
        },
    })
    {
        DynamicStates =
        [
            new("BasketPopup", new SceneStateBehaviour("BasketPopup")) { new FlowTrigger("Close") { TriggerParent = true } },
            new("ConfirmationPopup", new SceneStateBehaviour("ConfirmationPopup")) { new FlowTrigger("Close") { TriggerParent = true } },
        ],
        LoadingSceneKVP = [new("GameLoadingScreen", "GameLoadingScreen")],
    };

    sealed class GardenPage : HxWindow
    {
        [Scene("GardenPage")]
        static void Build(Scene scene) => scene.AddScreen(new GardenPage(), Page("The garden", Palette.Oat,
            Choice("To the orchard", page => page.Trigger("OrchardPage")),
            Choice("Pick up the basket", page => page.Trigger("BasketPopup"))));
    }

    sealed class OrchardPage : HxWindow
    {
        [Scene("OrchardPage")]
        static async Task Build(Scene scene)
        {
            // This page takes some time to load.
            for (int i = 0; i < 30; i++) await Loop.NextFrame(scene.UnloadToken);
            scene.AddScreen(new OrchardPage(), Page("The orchard", Palette.Straw,
                Choice("Pick up the basket", page => page.Trigger("BasketPopup")), Choice("Back", page => page.Trigger("Close"))));
        }
    }

    sealed class BasketPopup : HxWindow
    {
        [Scene("BasketPopup")]
        static void Build(Scene scene)
        {
            var popup = new BasketPopup();
            scene.AddPopup(popup, Ui.Popup(Ui.PopupTitle("Twelve apples"), [],
            [
                Choice("Eat them all", _ => ConfirmationPopup.LaunchGenericConfirmationPopupTranslatedStrings(popup.Close, true,
                    () => "All twelve?", () => "Your horse is looking at you.", () => "Eat", () => "Share", new(12, CurrencyType.Soft))),
                Choice("Put it down", _ => popup.Close()),
            ]));
        }
    }

    static Box Page(string title, Colour colour, params ReadOnlySpan<Box> choices)
    {
        var page = new Box("Page")
        {
            new Image { Colour = colour, TakesPointers = false },
            new Column { Padding = 56, Spacing = 20, Alignment = Align.Centre },
            Ui.Heading(title, 60),
        };
        foreach (var choice in choices) page.Add(choice);
        return page;
    }

    static Box Choice(string text, Action<HxWindow> chosen) => Ui.Button(text, () => chosen(HxWindow.ActiveWindow!));
}
