/// <summary>Somebody who is shown by a modular character.</summary>
interface IModularCharacterInstance
{
    AModularCharacter ModularCharacter { get; }
    Transform Transform { get; }
    SceneObject Owner { get; }
}
