/// <summary>Groups of actions that are enabled together.</summary>
enum HxInputActionMap
{
    Gameplay = 1, Gameplay_Horse = 2, Android_Back = 4, ScoutMap = 5, Care = 6, Talk = 7, PhotoMode = 10, Debug_FreeCam = 100,
}
