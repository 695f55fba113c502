/// <summary>A component that shows a person or a horse by means of a modular character.</summary>
interface IModularCharacterInstance
{
    AModularCharacter ModularCharacter { get; }
    Transform Transform { get; }
    SceneObject Owner { get; }
}
