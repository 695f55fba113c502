using Quorvik.Cheat;
using Quorvik.UI;

namespace Quorvik.Tests.Cheat;

using Cheat = Quorvik.Cheat.Cheat;

public class CheatMenuTests
{
    static readonly SuperButtonConfig s_look = new();

    [Fact]
    public void Groups_of_the_developer_menu_open_and_close_and_buttons_are_sorted()
    {
        using var screen = new TestScreen();
        bool isRiding = true, isOn = false;
        int said = 0;
        var menu = Menu(screen);
        menu.Validators["Ride"] = () => isRiding;
        menu.Cheats.AddRange(
        [
            Cheat.Do("Scene", "Late", () => said++) with { Priority = 1 }, Cheat.Do("Scene", "beta", () => said++),
            Cheat.Switch("Scene", "Alpha", () => isOn, value => isOn = value),
            Cheat.Do("Scene", "Nowhere", () => said++) with { ValidatorKey = "Nobody knows" },
            Cheat.Do("Stand-ins/Store", "Fail", () => throw new FormatException("No number.")),
            Cheat.Do("Ride/Horse", "Jump", () => said++) with { ValidatorKey = "Ride" },
        ]);
        menu.Show();
        App.Frame(2);
        Assert.Equal(["Ride", "Scene", "Stand-ins"], Names(menu));
        Press(menu, "Scene");
        Assert.Equal(["Alpha", "beta", "Late"], Names(menu));
        Press(menu, "Alpha");
        Press(menu, "Late");
        Assert.True(isOn);
        Assert.Equal(1, said);

        menu.Open("Stand-ins/Store");
        App.Frame(2);
        Press(menu, "Fail");
        Assert.Equal("No number.", menu.Output);
        Assert.Equal(["Menu", "Stand-ins"], Enumerable.Range(0, menu.BreadcrumbParent.Transform.Count)
            .Select(i => menu.BreadcrumbParent.Transform[i].Owner.Name));

        // The menu remembers its page, unless that page no longer exists.
        menu.Open("Ride/Horse");
        menu.Hide();
        isRiding = false;
        menu.Show();
        Assert.Equal("", menu.Path);
        menu.Up();
        Assert.False(menu.Owner.Active);
    }

    [Fact]
    public void A_page_is_built_once_and_enabled_each_time_it_is_shown()
    {
        using var screen = new TestScreen();
        var menu = Menu(screen);
        var woken = new Awake();
        var page = new CustomCheatScreen { Path = "A/B", Label = "C", Contents = () => new Box("Contents") { woken } };
        _ = new Box("Page", active: false) { page };
        menu.Add(page);
        Assert.Equal("A/B/C", page.FullPath);
        Assert.Equal("Custom Screen", new CustomCheatScreen().FullPath);
        menu.Show();
        menu.Open("A/B/C");
        Assert.Equal(page, menu.ShownScreen);
        menu.Hide();
        menu.Show();
        menu.Up();
        Assert.Equal(("A/B", null, 2), (menu.Path, menu.ShownScreen, woken.Times));
    }

    [Fact]
    public void The_developer_menu_opens_by_key_by_three_buttons_and_by_three_fingers()
    {
        using var screen = new TestScreen();
        int toggled = 0;
        screen.Add(new CheatSystemControl(() => toggled++)
        {
            ToggleMenuInputAction = new("Menu", "key/F1", "pad/left-shoulder+pad/right-shoulder+pad/start"),
        });
        screen.Key("F1");
        Assert.Equal(1, toggled);
        foreach (string button in (string[])["pad/left-shoulder", "pad/start", "pad/right-shoulder"]) Send(button);
        Assert.Equal(2, toggled);
        foreach (string finger in (string[])["touch/0/down", "touch/1/down"]) Send(finger);
        Assert.Equal(2, toggled);
        Send("touch/2/down");
        App.Frame(3);
        Assert.Equal(3, toggled);
    }

    static void Send(string control)
    {
        App.Send(new(control, 1));
        App.Frame();
    }

    static void Press(CheatSystemScreen menu, string name)
    {
        var buttons = new List<SuperButton>();
        menu.ButtonParent.Owner.GetAllBelow(buttons);
        TestScreen.Click(buttons.Find(button => button.Owner.Name == name)!);
        App.Frame(2);
    }

    static IEnumerable<string> Names(CheatSystemScreen menu)
    {
        for (int i = menu.ButtonParent.FirstVisibleObjIndex; i <= menu.ButtonParent.LastVisibleObjIndex; i++)
            yield return menu.ButtonParent.GetVisibleObjectAtIndex(i)!.Owner.Name;
    }

    static CheatSystemScreen Menu(TestScreen screen)
    {
        SmartTextPro label = new(), output = new(), question = new(), typed = new();
        var grid = new ScrollGrid();
        var submit = new SuperButton();
        Box way = new("Way"), pages = new("Pages"), content = new("Content"), outputBox = new("Output") { output };
        var field = new Box("Field") { new Box("View") { new Box("Text") { typed } }.As(out var view) };
        var input = new SmartTextInputField { TextViewport = view.Transform, TextComponent = typed };
        field.Add(input);
        var prompt = new CheatValueInput(question, input, submit);
        var buttons = new Box("Buttons") { grid, new ScrollView { Content = content.Transform }, content };
        var menu = new CheatSystemScreen
        {
            RootLabel = "Menu", Label = label, TextOutputArea = output, TextOutputParent = outputBox, ButtonParent = grid,
            CheatButtonTemplate = Prefab.Of(CheatCell), NavigationButtonTemplate = Prefab.Of(GroupCell), BreadcrumbParent = way,
            BreadcrumbButtonTemplate = Prefab.Of(Crumb), BreadcrumbSubButtonTemplate = Prefab.Of(Crumb), GeneralParent = buttons,
            CheatValueInput = prompt, CustomScreenParent = pages,
        };
        screen.Root.Add(new Box("Menu", active: false)
        {
            menu, new Box("Label") { label }, way, pages, outputBox, buttons,
            new Box("Prompt") { prompt, new Box("Question") { question }, field, new Box("Submit") { submit } },
        });
        return menu;
    }

    static Box CheatCell() => Cell(static button => new CheatButton(button));
    static Box GroupCell() => Cell(static button => new NavigationButton(button));

    static Box Cell(Func<SuperButton, Component> cell)
    {
        var button = new SuperButton { Config = s_look };
        return new("Cell", Pin.At(Align.Centre, 300, 60)) { cell(button), button };
    }

    static Box Crumb()
    {
        var button = new SuperButton { Config = s_look };
        return new("Crumb", Pin.At(Align.Centre, 300, 60)) { new BreadcrumbButton(button), button };
    }

    sealed class Awake : Component
    {
        public int Times;
        protected override void OnEnable() => Times++;
    }
}
