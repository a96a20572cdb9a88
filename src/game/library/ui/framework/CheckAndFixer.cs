/*
 * Control examines a single control, and Group examines a whole group. GetCodeGenFixError compares
 * the names in the group's key enum with its controls, then passes each control to PropertyCheck,
 * which looks by reflection for the matching property. The methods only return text and repair
 * nothing.
 */
using System.Reflection;
using System.Text;
using KZ.UI.Controls;
using KZ.UI.Group;

// Finds errors in UI groups during development. An empty report means that there are none.
namespace KZ.UI.CheckAndFixer;

public static class Control
{
    public static string GetManualFixError(IControl control)
    {
        var report = new StringBuilder();
        if (control.UIGroup is null) report.Append($"{control.Object.Name}는 UIGroup의 자식이 아니다.\n");
        // Buttons are left out here although they may be image controls. The pattern needs an
        // Image to look into, so a control whose Image is null is not reported.
        if (control is SIImageControl and not SIButtonControl and { Image.Picture: null })
            report.Append("Sprite를 Source Image에 존재해야 한다.\n");
        if (control is SIButtonControl { ButtonTransition: K.ButtonTransition.None }) report.Append("ButtonTransition 값을 선택해야 한다.");
        return report.ToString();
    }
}

public static class Group
{
    /// <summary>
    /// The key enum has the names None and End besides one for each control, so 5 controls need 7
    /// names.
    /// </summary>
    const int NoneAndEnd = 2;

    public static string GetManualFixError(IUIGroup group)
    {
        var report = "";
        if (group.Object.Parent is not null) report += $"{group.Object.Name}는 root game object에 추가 되어야 한다.\n";
        if (group.GetRootGameObject() is null) report += "UIGroup 자식 game object는 오직 한 개가 있어야 한다.";
        return report;
    }

    /// Each key needs a control of the same name, and a property of the group with that name and class.
    public static string GetCodeGenFixError(IUIGroup group)
    {
        var keys = System.Enum.GetNames(group.GroupKeysType());
        var controls = Orvo.F.GetComponentInChildrenExceptBaseTypeChild<IControl>(group.Object, typeof(ScrollControl));
        // A wrong count ends the check at once, before names or properties are compared.
        if (keys.Length != controls.Length + NoneAndEnd) return "Group Keys의 가 수와 Orvo Scene 그룹의 Control의 개 수가 다르다\n";
        var report = new StringBuilder();
        foreach (var control in controls)
        {
            // An unknown name also ends the check, but the property errors found so far stay in
            // front of the message.
            if (!keys.Contains(control.Object.Name)) return $"{report}[{control.Object.Name}]이 Group Keys에 없다\n";
            report.Append(PropertyCheck(group.GetType(), control.GetType(), control.Object.Name));
        }
        return report.ToString();
    }

    public static string PropertyCheck(Type checkType, Type keyType, string enumText)
    {
        // None and End stand for no control, so they need no property.
        if (enumText is "None" or "End") return "";
        const BindingFlags flags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        if (checkType.GetProperty(enumText, flags)?.PropertyType is not { } type) return $"{enumText} 프로퍼티가 없다.\n";
        // The property of a list may have the type of a base class.
        var fits = keyType.IsAssignableTo(typeof(ScrollControl)) && type.IsAssignableTo(typeof(ScrollControl))
            ? type.IsAssignableFrom(keyType)
            : type == keyType;
        // Outside scroll lists the types must be identical, so a property declared with a base
        // class of its control is reported.
        return fits ? "" : $"{enumText} 프로퍼티 타입이 잘못되었다. {keyType} = 원하는 타입, {type} = 실제 타임\n";
    }
}
