using System.Globalization;
using Quorvik.UI;

/// <summary>Writes a number of the horse's into a label, whenever it has changed enough to be seen.</summary>
abstract class ADebugHorseNumber(GameHorseController horseController, ASmartText text) : Component
{
    const float Least = 0.01f;

    float m_lastDisplayed = -1;

    protected abstract float Read(GameHorseController horse);

    protected override void OnLateUpdate()
    {
        if (!horseController) return;
        float value = Read(horseController);
        if (MathF.Abs(value - m_lastDisplayed) < Least) return;
        m_lastDisplayed = value;
        text.Text = value.ToString("0.00", CultureInfo.CurrentCulture);
    }
}

/// <summary>Metres a second.</summary>
sealed class DebugHorseSpeed(GameHorseController horse, ASmartText text) : ADebugHorseNumber(horse, text)
{
    protected override float Read(GameHorseController horse) => horse.CurrentSpeed;
}

/// <summary>Metres a second to the side, while it slides.</summary>
sealed class DebugHorseSlidingSpeed(GameHorseController horse, ASmartText text) : ADebugHorseNumber(horse, text)
{
    protected override float Read(GameHorseController horse) => horse.CurrentSidewaysSpeed;
}

/// <summary>How much strength it gains or loses in a second.</summary>
sealed class DebugHorseStaminaChange(GameHorseController horse, ASmartText text) : ADebugHorseNumber(horse, text)
{
    protected override float Read(GameHorseController horse) => horse.GetStaminaChangeRate();
}
