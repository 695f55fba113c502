/// <summary>Data that a character keeps for a wearable: its objects on the wearer's skeleton.</summary>
class BaseVisualInstanceData
{
    public Transform?[] SkinnedBones { get; set; } = [];
    public Transform? RootBone { get; set; }
    public List<Springs> Cloths { get; } = [];
}
