/// A new player's first ride begins with nothing but her mission.
sealed partial class GameHUD
{
    /// <summary>All that comes later goes, and the mission is seen alone.</summary>
    public void ShowFirstMission()
    {
        foreach (var part in LaterParts) part.Active = false;
        Places.FirstMission.Active = true;
    }

    /// <summary>Brings everything back, gently.</summary>
    public void FadeInAfterFirstMission()
    {
        Places.FirstMission.Active = false;
        foreach (var part in LaterParts) part.Active = true;
        ControlsHUD.TweenOpacity();
        WayfindingUI.TweenOpacity();
    }

    SceneObject[] LaterParts => [ControlsHUD.Owner, Places.Minimap, Places.Wayfinding, Places.CurrentMission];
}
