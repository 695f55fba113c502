/// <summary>Its object is active as long as at least one user needs it.</summary>
sealed class ReferenceCountedObjectToggler : Component
{
    int m_referenceCount;

    public void IncrementReference()
    {
        if (m_referenceCount == 0) Owner.Active = true;
        m_referenceCount++;
    }

    public void DecrementReference()
    {
        if (m_referenceCount == 1) Owner.Active = false;
        m_referenceCount--;
    }
}
