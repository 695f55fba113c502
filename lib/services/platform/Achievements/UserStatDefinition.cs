namespace Quorvik.PlatformServices;

/// <summary>A statistic that platforms store.</summary>
public sealed class UserStatDefinition(string commonID, IStatDataType? dataType = null) : APlatformData<StatServiceIDAttribute>
{
    public string CommonID => commonID;
    public IStatDataType? DataType => dataType;
}
