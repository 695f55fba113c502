using Quorvik.Core;

public class ListTests
{
    [Fact]
    public void Elements_can_be_removed_during_an_iteration()
    {
        List<string> list = ["a", "b", "c", "d"];
        var seen = "";
        using (var scope = new FastRemoveScope<string>(list))
            while (scope.GetNext(out string item))
            {
                seen += item;
                if (item is "b" or "d") scope.RemoveCurrent();
            }
        Assert.Equal("dcba", seen);
        Assert.Equal(["a", "c"], list);

        List<int> numbers = [1, 2, 3, 4, 5];
        numbers.FastRemoveAll(number => number % 2 == 0);
        Assert.Equal([1, 5, 3], numbers);
    }

    [Fact]
    public void Insertion_sort_keeps_the_order_of_equal_elements()
    {
        List<(int Key, char Name)> list = [(2, 'a'), (1, 'b'), (2, 'c'), (1, 'd'), (0, 'e')];
        list.InsertionSort((a, b) => a.Key.CompareTo(b.Key));
        Assert.Equal("ebdac", string.Concat(list.Select(one => one.Name)));
    }

    [Fact]
    public void Pooled_lists_are_returned_empty_and_used_again()
    {
        List<int> first;
        using (var scope = new ListPoolScope<int>())
        {
            scope.List.Add(1);
            scope.List.Add(2);
            first = scope.List;
            Assert.Equal(2, first.Count);
        }
        using var next = new ListPoolScope<int>();
        Assert.Same(first, next.List);
        Assert.Empty(next.List);
    }
}
