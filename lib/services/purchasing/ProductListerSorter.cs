using Quorvik.StandIns;

namespace Quorvik.Store.Purchasing;

/// <summary>Sorts products by type, then by id.</summary>
sealed class ProductListerSorter : IComparer<ServiceProduct>
{
    public int Compare(ServiceProduct? a, ServiceProduct? b)
    {
        int byType = a!.Definition.Type.CompareTo(b!.Definition.Type);
        return byType != 0 ? byType : string.CompareOrdinal(a.Definition.Id, b.Definition.Id);
    }
}
