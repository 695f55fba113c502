/// <summary>Will lead to all races and shows.</summary>
static class GameModesScreen
{
    public static event Action? OnGameModesScreenEnter { add { } remove { } }
}
