/// <summary>All actions that can be assigned to keys, mouse, gamepad and touch controls.</summary>
enum HxInputAction
{
    HorseSteering = 1, HorseGaitUp, HorseGaitDown, CameraRelativeHorseSteering, QuickTurn,
    Back_Button = 50,
    Interact = 104,
    CameraZoom = 150, CameraRotation, CameraPan,
    TogglePhotoMode = 201, PhotoToggleHUD, TimeStartStop, TimeSpeed, PhotoCapture, PhotoRig, PhotoOrientation, PhotoZoom, PhotoLook,
    GoHome = 210, OpenMap, OpenMissions, OpenFriends, OpenBag, ReadTask,
    ScoutMapMovement = 250, ScoutMapZoom,
    CareHand = 260, CarePress, CareTurn, CareHelp,
    HideTalk = 270, TalkOn,
    FreeCamMovement = 1000, FreeCamMoveUp, FreeCamMoveDown, FreeCamFastMove, FreeCamLook,
}
