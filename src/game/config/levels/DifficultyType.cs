/*
 * Grades levels in three steps, numbered upwards from the easiest.
 */
namespace Tesmer;

public enum DifficultyType
{
    Normal = 0,
    Medium = 1,
    Hard = 2,
}
