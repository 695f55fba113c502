using Quorvik.TreeFlowManager;

/// <summary>Will tell what a temper is good for.</summary>
static class HorseAttributePopup
{
    public static void Launch(HorseModel horse) => FlowManager.Instance.TriggerWithContext("HorseAttributePopup", horse);
}
