/*
 * Names the ways to compare two numbers; an unset value means Equals.
 */
namespace Tesmer;

public enum NumberCompareType
{
    Equals,
    LessThan,
    GreaterThan,
    LessThanOrEquals,
    GreaterThanOrEquals,
}
