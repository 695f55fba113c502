using Quorvik.Core;

public class TimeScaleTests
{
    [Fact]
    public void Time_scales_are_multiplied_and_can_be_removed_in_any_order()
    {
        using var app = new TestApp();
        int slow = TimeScaleManager.ApplyTimeScale(0.5f);
        using (new TimeScaleGuard(0))
        {
            Assert.Equal(0, Clock.Scale);
            TimeScaleManager.RemoveTimeScale(12345);
        }
        Assert.Equal(0.5f, Clock.Scale);
        TimeScaleManager.RemoveTimeScale(slow);
        Assert.Equal(1, Clock.Scale);
    }
}
