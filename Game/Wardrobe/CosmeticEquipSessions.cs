/// <summary>Will let a rider or a horse try things on before they are bought.</summary>
abstract class ACosmeticEquipSession;

sealed class HorseCosmeticEquipSession(PlayerHorseModel horse) : ACosmeticEquipSession
{
    public PlayerHorseModel Horse => horse;
}

sealed class AvatarCosmeticEquipSession(AvatarModel avatar) : ACosmeticEquipSession
{
    public AvatarModel Avatar => avatar;
}
