/*
 * Applies the outcome of a record's condition to scene objects. UIBehaviourConditionStruct calls
 * ValidateBehaviour on each of its entries once it has all its values and an answer. The entry's
 * behaviourType then picks one list, and every element of that list is switched by the same
 * outcome. When a condition gives no answer, no call comes and the controls stay as they were.
 */
namespace Lyr;

public enum UIBehaviourType
{
    None,
    SetGameObjectActive,
    SetGameObjectName,
    SetImageColor = 20,
    SetText = 40,
    SetInteractbility = 60,
}

public enum NameType { JsonNodeData, SuccessFailedString }

/// <summary>Shown when the condition's outcome equals <paramref name="isActive"/>.</summary>
public sealed record Behaviour_GameObject(Node? gameObject, bool isActive = true);

/// <summary>Named after the value itself, or by one of two names.</summary>
public sealed record Behaviour_GameObject_Name(
    Node? gameObject, NameType nameType, string success_Name = "", string failed_Name = "");

public sealed record Behaviour_Image(Image? image, Color success_Color, Color failed_Color);

public sealed record Behaviour_Text(Label? text, string success_Text, string failed_Text);

/// <summary>Can be used when the condition's outcome equals <paramref name="isInteractable"/>.</summary>
public sealed record Behaviour_Interactable(Control? selectable, bool isInteractable = true);

/// <summary>What a condition's outcome does to a record's controls: one kind of change, to as many as are listed.</summary>
public sealed class UIRecordBehaviourObjects
{
    /// <summary>
    /// Only the list that belongs to this type is read; entries in the others have no effect, and
    /// None changes nothing.
    /// </summary>
    public UIBehaviourType behaviourType;
    public List<Behaviour_GameObject> behaviour_GameObjects = [];
    public List<Behaviour_GameObject_Name> behaviour_GameObjects_Names = [];
    public List<Behaviour_Image> behaviour_Images = [];
    public List<Behaviour_Text> behaviour_Texts = [];
    public List<Behaviour_Interactable> behaviour_Interactables = [];

    /// <summary>
    /// The value is empty unless the condition has exactly one key; only naming by JsonNodeData
    /// uses it.
    /// </summary>
    public void ValidateBehaviour(bool passed, string value)
    {
        switch (behaviourType)
        {
            case UIBehaviourType.SetGameObjectActive:
                // Equality lets an entry invert the outcome: failed with isActive false gives
                // true, so the node is shown.
                foreach (var (node, isActive) in behaviour_GameObjects) node.OrNull()?.Active = passed == isActive;
                break;
            case UIBehaviourType.SetGameObjectName:
                // With JsonNodeData a failed condition clears the name, and failed_Name is
                // ignored.
                foreach (var (node, kind, success, failed) in behaviour_GameObjects_Names)
                    node.OrNull()?.Name = !passed ? kind == NameType.JsonNodeData ? "" : failed
                        : kind == NameType.JsonNodeData ? value : success;
                break;
            case UIBehaviourType.SetImageColor:
                foreach (var (image, success, failed) in behaviour_Images) image.OrNull()?.Color = passed ? success : failed;
                break;
            case UIBehaviourType.SetText:
                foreach (var (text, success, failed) in behaviour_Texts) text.OrNull()?.Text = passed ? success : failed;
                break;
            case UIBehaviourType.SetInteractbility:
                foreach (var (control, isInteractable) in behaviour_Interactables)
                    control.OrNull()?.Interactable = passed == isInteractable;
                break;
        }
    }
}
