using Quorvik.TreeFlowManager;

/// <summary>The tack room, where everything can be tried on.</summary>
sealed class EquipCosmeticsScreen : ASelectCosmeticsScreen
{
    /// <summary>Opens on one piece; the way back may lead elsewhere.</summary>
    public readonly record struct EquipContextData(
        EquipMode DefaultEquipMode, ACosmeticDef? TargetCosmetic, string CloseTriggerOverride = "") : IContextData;

    public static void Launch(EquipMode defaultEquipMode, string loadingScreen = "") =>
        Launch(new ContextData(defaultEquipMode), loadingScreen);

    public static void Launch(ACosmeticDef? targetCosmetic, string closeTriggerOverride = "", string loadingScreen = "") =>
        Launch(new EquipContextData(ModeOf(targetCosmetic), targetCosmetic, closeTriggerOverride), loadingScreen);

    /// <summary>Without the name of a loading screen there is none.</summary>
    public static void Launch(IContextData context, string loadingScreen = "") => FlowManager.Instance.ReliableTriggerWithContext(
        "EquipCosmeticsScreen", context, loadingScreen.Length > 0, loadingScreen.Length > 0 ? loadingScreen : null);

    static EquipMode ModeOf(ACosmeticDef? cosmetic) => cosmetic switch
    {
        HorseCosmeticDef => EquipMode.Horse,
        AvatarCosmeticDef => EquipMode.Avatar,
        _ => EquipMode.Undefined,
    };
}
